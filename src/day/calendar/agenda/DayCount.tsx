import { fa } from '@/core/format';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { isVisit } from '@/day/items';
import type { WholeCalendar } from '../wholeCalendar';

/** The day in one line of numbers. */
export function DayCount({ data }: { data: WholeCalendar }) {
  const { c } = useTheme();
  const visits = data.plans.filter((item) => isVisit(item) && item.state !== 'cancelled');
  const inState = (wanted: string) => visits.filter(({ state }) => state === wanted).length;
  const parts: [number, string, string][] = [
    [inState('done'), 'انجام شد', c.green],
    [inState('missed'), 'انجام نشد', c.red],
    [data.extra.length, 'خارج از برنامه', c.amber],
    [data.joined.length, 'همراهی', c.accentInk],
  ];
  return (
    <T v="small">
      {`${fa(visits.length)} ویزیت در برنامه`}
      {parts.map(([n, what, color]) =>
        n > 0 ? (
          <T key={what} v="small" color={color}>
            {` | ${fa(n)} ${what}`}
          </T>
        ) : null,
      )}
      {data.ordered ? ' · به ترتیب شما' : ''}
    </T>
  );
}
