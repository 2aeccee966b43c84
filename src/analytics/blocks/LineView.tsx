import { View } from 'react-native';
import { compact, LineChart } from '@/core/charts';
import { useToday } from '@/core/clock';
import { chartDay, num } from '@/core/format';
import { Empty } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { type BlockEnv, fmt, type LineBlock, pctOrNone } from '../context';
import { isDrawn, mainSeries, partialOf } from './blockRules';

export function LineView({ b, env }: { b: LineBlock; env: BlockEnv }) {
  const today = useToday();
  const { labels: given, series, target, unit, title, id } = b;
  if (given.length === 0) return <Empty text="داده‌ای نیست." />;
  const labels = given.map(chartDay);
  const partial = partialOf(b, env.context?.period, today);
  const values = mainSeries(b)?.values ?? [];
  const last = values.findLast((value) => value != null);
  const notes = [
    unit === 'rial' && 'مبالغ به ریال.',
    partial && isDrawn(partial, values) && `نقطه توخالی: ${partial.note}.`,
  ].filter(Boolean);
  return (
    <View style={{ gap: space.s1 }}>
      <LineChart
        labels={labels}
        series={series}
        target={target}
        targetLabel={id === 'trend' ? 'هدف هفتگی' : 'هدف'}
        partial={partial?.index}
        partialNote={partial?.note}
        height={170}
        format={unit === 'rial' ? compact : unit === 'pct' ? pctOrNone : num}
        accessibilityLabel={`${title}، از ${labels[0]} تا ${labels.at(-1)}${
          last == null ? '' : `؛ آخرین مقدار ${fmt(unit, last)}`
        }`}
      />
      {notes.length > 0 && (
        <T v="xs" muted>
          {notes.join(' ')}
        </T>
      )}
    </View>
  );
}
