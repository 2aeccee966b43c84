import { type DataColumn, DataTable } from '@/core/data';
import { num } from '@/core/format';
import { Card, CardHeader, Row } from '@/core/layout';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { FocusProduct } from './SuggestionReport';

const COLUMNS: DataColumn<FocusProduct>[] = [
  {
    label: 'محصول',
    cell: ({ focus }) =>
      focus && (
        <T v="small" bold ltr>
          {focus}
        </T>
      ),
  },
  { label: 'پیشنهاد', width: 60, cell: ({ n }) => n },
  { label: 'مفید / نامفید', width: 90, cell: (product) => <Ratings of={product} /> },
];

function Ratings({ of: { u, nu } }: { of: FocusProduct }) {
  const { c } = useTheme();
  return (
    <Row gap={space.s1}>
      <T v="small" color={c.green}>
        {num(u)}
      </T>
      <T v="small">/</T>
      <T v="small" color={c.red}>
        {num(nu)}
      </T>
    </Row>
  );
}

/** How the suggestions fared by the product that they were about. */
export function PerProduct({ products }: { products: readonly FocusProduct[] }) {
  return (
    <Card>
      <CardHeader title="به تفکیک محصول" />
      <DataTable wide rows={products} cols={COLUMNS} rowKey={({ focus }) => focus ?? ''} />
    </Card>
  );
}
