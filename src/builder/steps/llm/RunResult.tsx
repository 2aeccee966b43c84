import { View } from 'react-native';
import type { StepTestResult } from '@/builder/StepTestResult';
import { fa } from '@/core/format';
import { KeyValue } from '@/core/kpi';
import { rows } from '@/core/reads';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';

/** What an AI step made of a sample. */
export function RunResult({ result }: { result: StepTestResult }) {
  const { c } = useTheme();
  const { outcome, status_fa, note, calls, tokens, today, limit } = result;
  const values = rows(result.values);
  const dropped = rows(result.dropped);
  return (
    <>
      <Badge label={status_fa} tone={outcome === 'ok' ? 'green' : outcome === 'failed' ? 'red' : 'amber'} />
      {values.length > 0 && (
        <View>
          {values.map(({ key, label, text }, at) => (
            <KeyValue key={key} k={label} v={text} last={at === values.length - 1} />
          ))}
        </View>
      )}
      {values.length === 0 && outcome === 'ok' && !note && (
        <T v="small" muted>
          پاسخ مقداری برای این فیلد‌ها نداشت.
        </T>
      )}
      {!!note && <T v="small">{`یادداشت برای مدیر: ${note}`}</T>}
      {rows(result.problems).map((problem) => (
        <T key={problem} v="small" color={c.red}>
          {problem}
        </T>
      ))}
      {dropped.length > 0 && (
        <T v="small" color={c.amber}>
          {`${fa(dropped.length)} مقدار به‌خاطر قواعد محتوا کنار گذاشته شد.`}
        </T>
      )}
      <T v="xs" muted>
        {`${fa(calls)} فراخوانی، ${fa(tokens)} توکن؛ امروز ${fa(today)} از ${fa(limit)}`}
      </T>
    </>
  );
}
