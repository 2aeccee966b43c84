import { View } from 'react-native';
import { fa } from '@/core/format';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { type BlockEnv, type ProductBlock, type ProductRow, pctOrNone } from '../context';
import { figures, marked, salesColumns } from './columns';
import { CellName, CellText, type StickyColumn, StickyTable } from './StickyTable';

const FEW = 5;

const COLUMNS: StickyColumn<ProductRow>[] = [
  figures('visits', 'ویزیت', 60, ({ visits }) => visits),
  figures('messages', 'پیام', 56, ({ messages }) => messages),
  {
    key: 'coverage',
    label: 'پوشش ارائه',
    width: 84,
    value: ({ coverage }) => coverage ?? -1,
    cell: ({ cov_done, cov_need }) => (
      <CellText>{cov_need ? `${fa(cov_done ?? 0)} از ${fa(cov_need)}` : '—'}</CellText>
    ),
  },
  figures('objection_rate', 'با اعتراض', 72, (row) => row.objection_rate, pctOrNone),
  {
    key: 'top_objection',
    label: 'اعتراض اصلی',
    width: 116,
    cell: (row) => <CellText lines={2}>{row.top_objection || '—'}</CellText>,
  },
  {
    key: 'positive',
    label: 'واکنش مثبت',
    width: 82,
    value: ({ positive }) => positive,
    cell: ({ positive, reaction_n }) => (
      <CellText muted={(reaction_n ?? 0) < FEW}>
        {positive == null ? '—' : `${pctOrNone(positive)} (${fa(reaction_n ?? 0)})`}
      </CellText>
    ),
  },
  ...salesColumns<ProductRow>(),
  figures('rx_share', 'سهم نسخه', 72, (row) => row.rx_share, pctOrNone),
];

interface ProductTableProps extends Pick<BlockEnv, 'set'> {
  b: ProductBlock;
}

/** How the products do; a tap narrows the page to one. */
export const ProductTable = ({ b, set }: ProductTableProps) => (
  <View style={{ gap: space.s2 }}>
    <StickyTable
      rows={b.rows}
      first={{
        label: 'محصول',
        width: 112,
        cell: ({ product }) => <CellName ltr>{product}</CellName>,
      }}
      cols={marked(COLUMNS, b.mock_cols)}
      keyOf={({ product }) => product}
      onRow={({ product }) => set({ product })}
      rowLabel={(row) =>
        `${row.product}: ${fa(row.visits)} ویزیت، اعتراض ${pctOrNone(row.objection_rate)}، واکنش مثبت ${pctOrNone(row.positive)}`
      }
    />
    <T v="xs" muted>
      ستون‌های «نمایشی» از داده نمونه‌اند. ردیف را بزنید تا صفحه به آن محصول فیلتر شود؛ تحقق هدف در برابر هدف تا
      امروز است.
    </T>
  </View>
);
