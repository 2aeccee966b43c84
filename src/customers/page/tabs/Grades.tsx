import { jdate } from '@/core/format';
import { Table } from '@/core/kpi';
import { Card, CardHeader } from '@/core/layout';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { type ToneName, useTheme } from '@/core/theme';
import type { ProductGrade } from '@/customers/Customer';

const TONES: Record<string, ToneName> = { A: 'green', B: 'blue' };

const None = () => (
  <T v="small" muted>
    —
  </T>
);

/** A doctor's grade for each product. */
export function Grades({ grades }: { grades: Record<string, ProductGrade> }) {
  const { c } = useTheme();
  const rows = Object.entries(grades).map(([product, grade]) => ({ product, ...grade }));
  if (!rows.length) return null;
  return (
    <Card>
      <CardHeader title="گرید محصولات" n={rows.length} />
      <Table
        rows={rows}
        keyOf={({ product }) => product}
        columns={[
          {
            title: 'محصول',
            flex: 2,
            render: ({ product }) => (
              <T v="small" ltr numberOfLines={1}>
                {product}
              </T>
            ),
          },
          {
            title: 'گرید',
            render: ({ grade }) => (grade ? <Badge ltr tone={TONES[grade]} label={grade} /> : <None />),
          },
          { title: 'KOL', render: ({ kol }) => (kol ? <T color={c.red}>✓</T> : <None />) },
          { title: 'تاریخ', flex: 1.5, render: ({ day }) => jdate(day) || '—' },
        ]}
      />
    </Card>
  );
}
