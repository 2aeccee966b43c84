import { View } from 'react-native';
import { Card, CardHeader } from '@/core/layout';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { Choice, type EditorContext, Locked, Note } from '../parts';
import { EVENT } from '../spec/ways';
import { countLabel } from './countLabel';
import { TargetsCard } from './TargetsCard';

/** In which figure the records of a type count, and how many of them are expected. */
export function CountingSection({ ctx }: { ctx: EditorContext }) {
  const { page, one, spec, loaded, ro, set } = ctx;
  const { c } = useTheme();
  const { counts } = spec;
  const choices = one.may_count.includes(counts) ? one.may_count : [counts, ...one.may_count];
  const labelOf = (key: string | null) => countLabel(page.counts, key);
  return (
    <>
      <Card>
        <CardHeader title="در کدام عدد شمرده می‌شود" />
        <T v="small" muted>
          رکورد‌های این نوع در همین عدد شاخص‌ها، داشبورد و گزارش ماهانه به حساب می‌آیند. تغییر آن فقط رکورد‌های
          تازه را می‌شمارد؛ رکورد‌های پیشین همان‌طور که شمرده شده‌اند می‌مانند.
        </T>
        {choices.length > 1 && !ro ? (
          <View role="radiogroup" aria-label="در کدام عدد شمرده می‌شود">
            {choices.map((key) => (
              <Choice
                key={key}
                on={key === counts}
                label={labelOf(key)}
                onPress={() => set((now) => ({ ...now, counts: key }))}
              />
            ))}
          </View>
        ) : (
          <Locked label="شمارش" value={labelOf(counts)} />
        )}
        {choices.length <= 1 && (
          <T v="small" muted>
            این نوع جز به همین شکل شمرده نمی‌شود: آن را خانواده‌اش تعیین می‌کند.
          </T>
        )}
        {one.type.base === EVENT && choices.includes('nf') && (
          <T v="small" muted>
            با برچسب NF، رویدادی که برگزار یا انجام شده است در NF شمرده می‌شود؛ رویدادی که منتظر تأیید است یا
            رد شده است شمرده نمی‌شود. هر نوع رویدادی می‌تواند این برچسب را داشته باشد.
          </T>
        )}
        {counts !== loaded.counts && (
          <Note
            icon="calculator"
            color={c.amber}
            text={`از انتشار نسخه تازه، رکورد‌های تازه «${labelOf(counts)}» شمرده می‌شوند؛ رکورد‌های پیشین «${labelOf(loaded.counts)}» می‌مانند.`}
          />
        )}
      </Card>
      <TargetsCard ctx={ctx} />
      <Card>
        <CardHeader title="قواعد" />
        <T v="small" muted>
          قاعده خودکار این نوع، اگر داشته باشد (کدام موارد بی‌تصمیم مدیر پذیرفته شوند)، در «قواعد خودکار» تنظیم
          می‌شود و زیر این کلید نگه داشته می‌شود؛ کلید با تغییر نام نوع عوض نمی‌شود.
        </T>
        <Locked ltr label="کلید قاعده" value={one.rule_key} />
      </Card>
    </>
  );
}
