import { StyleSheet, View } from 'react-native';
import type { StepRunStats } from '@/builder/TypeDetail';
import { fa, jdate } from '@/core/format';
import { KeyValue } from '@/core/kpi';
import { rows } from '@/core/reads';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';

const RUN_STATUS_FA: Partial<Record<string, string>> = {
  queued: 'در صف',
  running: 'در حال اجرا',
  ok: 'انجام شد',
  offered: 'پیشنهاد',
  flagged: 'یادداشت',
  used: 'به کار رفت',
  dismissed: 'کنار رفت',
  limit: 'رد شد: سقف',
  invalid: 'رد شد: پاسخ نامعتبر',
  failed: 'انجام نشد',
};

/** How an AI step has run so far. */
export function Runs({ stats }: { stats: StepRunStats }) {
  const { c } = useTheme();
  const { today, limit } = stats;
  const isFull = today >= limit;
  const days = rows(stats.days);
  const last = rows(stats.last);
  return (
    <View style={[styles.block, { borderColor: c.line2 }]}>
      <T v="label">اجرا‌ها</T>
      <T v="small" color={isFull ? c.amber : undefined}>
        {`فراخوانی امروز: ${fa(today)} از ${fa(limit)}${isFull ? ' (سقف پر است؛ اجرا‌های تازه رد می‌شوند)' : ''}`}
      </T>
      <View>
        {days.map(({ day, counts }, at) => (
          <KeyValue
            key={day}
            k={jdate(day)}
            v={Object.entries(counts ?? {})
              .map(([status, count]) => `${RUN_STATUS_FA[status] ?? status}: ${fa(count)}`)
              .join('، ')}
            last={at === days.length - 1}
          />
        ))}
      </View>
      {last.map(({ id, record_id, error, status_fa }) => (
        <T key={id} v="xs" muted>
          {`رکورد #${fa(record_id)}: ${error || status_fa}`}
        </T>
      ))}
      {last.length === 0 && (
        <T v="xs" muted>
          هنوز اجرایی نداشته است.
        </T>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ block: { gap: space.s2, borderTopWidth: 1, paddingTop: space.s3 } });
