import { fa, num, pct } from '@/core/format';
import { Meter, type MeterTone, toneColor } from '@/core/kpi';
import { Card, CardHeader } from '@/core/layout';
import { Banner } from '@/core/status';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { PeriodCapacity } from '@/periods/model';

interface CapacityCardProps {
  cap: PeriodCapacity;
  /** The visits left once the changes that are being prepared come true. */
  projected?: number | null;
  /** Whose capacity it is. */
  who?: string;
  forManager?: boolean;
}

/** Whether the visits that are left fit into the days that are left. */
export function CapacityCard({ cap, projected, who = 'شما', forManager }: CapacityCardProps) {
  const { c } = useTheme();
  const { left, room, over } = cap;
  const share = cap.share ?? (left ? 1 : 0);
  const tone: MeterTone = over ? 'bad' : share >= 0.9 ? 'warn' : 'ok';
  return (
    <Card>
      <CardHeader
        title="ظرفیت باقی‌مانده دوره"
        end={!!room && <T v="small" bold color={toneColor(c, tone)}>{`${pct(share)} ظرفیت`}</T>}
      />
      <T>
        {`ویزیت باقی‌مانده: ${num(left)} از ظرفیت ${num(room)} (${fa(cap.days)} روز کاری مانده × روزی ${fa(cap.per_day)})`}
      </T>
      <Meter frac={share} tone={tone} />
      <T v="small" muted>
        {`${num(cap.done)} از ${num(cap.need)} ویزیت لازم انجام شده است. دوره ${fa(cap.days_total)} روز کاری دارد؛ ظرفیت از ظرفیت ماهانه ویزیت ${who} است و باقی آن برای داروخانه‌ها و پزشکان تازه.`}
      </T>
      {projected != null && projected !== left && (
        <T v="small" bold color={room && projected > room ? c.red : undefined}>
          {`با تغییر‌های انتخاب‌شده: ${num(projected)} ویزیت باقی‌مانده${room ? ` (${pct(projected / room)})` : ''}`}
        </T>
      )}
      {over && (
        <Banner tone="red" icon="alert-outline">
          {overText(cap, forManager)}
        </Banner>
      )}
    </Card>
  );
}

function overText({ left, room }: PeriodCapacity, forManager = false): string {
  if (!room) return 'روز کاری دیگری در این دوره نمانده است.';
  const extra = num(left - room);
  return forManager
    ? `ویزیت‌های باقی‌مانده ${extra} ویزیت بیش از ظرفیت روز‌های مانده مدرپ است؛ پیش از تأیید بسنجید، یا انتخاب را برای کم کردن پزشکان کم‌اهمیت‌تر برگردانید.`
    : `ویزیت‌های باقی‌مانده ${extra} ویزیت بیش از ظرفیت روز‌های مانده است؛ پزشکان کم‌اهمیت‌تر را کم کنید یا با مدیر هماهنگ کنید.`;
}
