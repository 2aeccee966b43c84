import { type DataColumn, DataTable } from '@/core/data';
import { fa, num, ratio } from '@/core/format';
import { T } from '@/core/text';
import { costText } from './costText';
import type { UsageRow } from './SettingsData';

const TOTAL = '__total';

const seconds = (ms: number | null | undefined) => `${fa(((ms ?? 0) / 1000).toFixed(1))} ثانیه`;

type Column = Omit<DataColumn<UsageRow>, 'cell'> & { text: (row: UsageRow) => string };

const FIGURES: Column[] = [
  { label: 'درخواست', phone: 'end', text: ({ n }) => num(n) },
  { label: 'میانه زمان', text: ({ median }) => seconds(median) },
  { label: 'کندترین', text: ({ slowest }) => seconds(slowest) },
  { label: 'مدل جایگزین', text: ({ fb }) => num(fb) },
  { label: 'خطا', text: ({ errors }) => num(errors) },
  {
    label: 'توکن ورودی / خروجی (هزار)',
    text: ({ tin, tout }) => ratio(num((tin ?? 0) / 1000), fa(((tout ?? 0) / 1000).toFixed(1))),
  },
  { label: 'هزینه (دلار)', text: ({ cost }) => costText(cost) },
];

interface UsageTableProps {
  tasks: readonly UsageRow[];
  total: UsageRow | null | undefined;
  /** Names of the tasks. */
  labels: Readonly<Record<string, string>>;
}

/** What the AI was asked for, and what that cost. */
export function UsageTable({ tasks, total, labels }: UsageTableProps) {
  const columns: Column[] = [
    {
      label: 'کار',
      flex: 2,
      phone: 'title',
      text: ({ task }) => (task === TOTAL ? 'جمع' : labels[task] || task),
    },
    ...FIGURES.map((column) => ({ phone: 'body' as const, num: true, ...column })),
  ];
  return (
    <DataTable
      rows={total ? [...tasks, { ...total, task: TOTAL }] : tasks}
      rowKey={({ task }) => task}
      cols={columns.map(({ text, ...column }) => ({
        ...column,
        cell: (row: UsageRow) => (
          <T v="small" bold={row.task === TOTAL}>
            {text(row)}
          </T>
        ),
      }))}
    />
  );
}
