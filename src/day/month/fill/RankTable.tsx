import { fa } from '@/core/format';
import { Table, type TableColumn } from '@/core/kpi';
import { T } from '@/core/text';
import type { MonthSummary, RankCoverage } from '@/day/CalendarData';

type Rank = Partial<RankCoverage> & { rank: string };

const figure = (title: string, of: keyof RankCoverage): TableColumn<Rank> => ({
  title,
  render: (row) => <T v="small">{fa(row[of] ?? 0)}</T>,
});

const COLUMNS: readonly TableColumn<Rank>[] = [
  {
    title: 'رتبه',
    render: ({ rank }) => (
      <T v="small" bold ltr>
        {rank}
      </T>
    ),
  },
  figure('پزشک', 'targets'),
  figure('ویزیت لازم', 'need'),
  figure('در برنامه', 'planned'),
  figure('کامل', 'full'),
];

export function RankTable({ ranks }: { ranks: MonthSummary['by_rank'] }) {
  const rows = Object.entries(ranks ?? {}).map(([rank, figures]) => ({ rank, ...figures }));
  return <Table columns={COLUMNS} rows={rows} keyOf={({ rank }) => rank} />;
}
