import { View } from 'react-native';
import { useToday } from '@/core/clock';
import { Button } from '@/core/controls';
import { daysBetween, fa, num } from '@/core/format';
import { ActionBar } from '@/core/layout';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { limitsText, type PeriodSelection } from '@/periods/model';
import { canSend, sendHint } from './sending';

interface SendBarProps {
  d: PeriodSelection;
  /** A change is under way: what goes out is what shows afterwards. */
  waits: boolean;
  busy: boolean;
  onSend: () => unknown;
}

export function SendBar({ d, waits, busy, onSend }: SendBarProps) {
  const { c } = useTheme();
  const left = daysBetween(useToday(), d.period.select_end);
  const hint = sendHint(d);
  const { below, above } = limitsText(d.period, d.counts.n);
  return (
    <View style={{ gap: space.s2 }}>
      {hint && (
        <T v="small" color={below || above ? c.red : c.amber}>
          {hint}
        </T>
      )}
      <ActionBar
        state={
          <>
            <T bold>{`${num(d.counts.n)} پزشک انتخاب‌شده این دوره | ${num(d.counts.need)} ویزیت`}</T>
            <T v="small" muted={left >= 0} color={left < 0 ? c.amber : undefined}>
              {left > 0
                ? `${fa(left)} روز تا پایان مهلت`
                : left === 0
                  ? 'امروز آخرین روز مهلت است'
                  : 'مهلت گذشته؛ با تأخیر ثبت می‌شود'}
            </T>
          </>
        }
      >
        <Button
          grow
          kind="primary"
          icon="send"
          title={d.auto_ok ? 'ثبت انتخاب' : 'ارسال برای تأیید'}
          disabled={!canSend(d) || waits}
          busy={busy}
          onPress={onSend}
        />
      </ActionBar>
    </View>
  );
}
