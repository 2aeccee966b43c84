import { BarList, LineChart } from '@/core/charts';
import { figure, rows } from '@/core/reads';
import { T } from '@/core/text';
import type { ReportChart } from '../AiReport';
import { cellText, figureText, sourceName } from './texts';

/** The numbers of a section as a picture. */
export function SourceChart({ chart: { kind, x, y, points: given, source } }: { chart: ReportChart }) {
  const points = rows(given).map(([label, value]) => [label, figure(value)] as const);
  const title = `${y ?? ''} بر حسب ${x ?? ''}`;
  return (
    <>
      {kind === 'line' ? (
        <LineChart
          labels={points.map(([label]) => cellText(label))}
          series={[{ name: y ?? '', values: points.map(([, value]) => value) }]}
          format={figureText}
          accessibilityLabel={title}
        />
      ) : (
        <BarList
          rows={points.map(([label, value], at) => ({
            key: String(at),
            label: cellText(label),
            value,
            text: value == null ? '—' : figureText(value),
          }))}
          accessibilityLabel={title}
        />
      )}
      <T v="xs" muted>{`نمودار: ${title}؛ ${sourceName(source)}`}</T>
    </>
  );
}
