import { View } from 'react-native';
import { fa } from '@/core/format';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { type BlockEnv, dec, type ProvinceBlock, type ProvinceRow, pctOrNone } from '../context';
import { figures, marked, salesColumns } from './columns';
import { CellName, type StickyColumn, StickyTable } from './StickyTable';

const COLUMNS: StickyColumn<ProvinceRow>[] = [
  figures('reps', 'مدرپ', 56, ({ reps }) => reps),
  figures('per_day', 'ویزیت در روز', 84, (row) => row.per_day, dec),
  figures('coverage', 'پوشش', 64, ({ coverage }) => coverage, pctOrNone),
  ...salesColumns<ProvinceRow>(),
];

interface ProvinceTableProps extends Pick<BlockEnv, 'set'> {
  b: ProvinceBlock;
}

/** How the provinces do; a tap narrows the page to one. */
export const ProvinceTable = ({ b, set }: ProvinceTableProps) => (
  <View style={{ gap: space.s2 }}>
    <StickyTable
      rows={b.rows}
      first={{
        label: 'استان',
        width: 112,
        cell: ({ province }) => <CellName>{province}</CellName>,
      }}
      cols={marked(COLUMNS, b.mock_cols)}
      keyOf={({ province }) => province}
      onRow={({ province }) => set({ province })}
      rowLabel={(row) =>
        `${row.province}: ${fa(row.reps)} مدرپ، ${dec(row.per_day)} ویزیت در روز، پوشش ${pctOrNone(row.coverage)}`
      }
    />
    <T v="xs" muted>
      نرخ‌ها، نه تعداد، تا استان‌های بزرگ و کوچک مقایسه‌پذیر باشند. ردیف را بزنید تا صفحه به آن استان فیلتر شود.
    </T>
  </View>
);
