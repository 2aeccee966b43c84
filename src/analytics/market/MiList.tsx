import { Button, TextLink } from '@/core/controls';
import { ClampText, type DataColumn, DataTable } from '@/core/data';
import { jdate, ltr } from '@/core/format';
import { Card } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Badge } from '@/core/status';
import type { MiItem } from './MiData';

const customerLink = ({ customer, ctype, cid }: MiItem) =>
  customer?.title && ctype && cid != null ? (
    <TextLink label={customer.title} onPress={() => openPage(`/customer/${ctype}/${cid}`)} />
  ) : (
    customer?.title
  );

const COLUMNS: DataColumn<MiItem>[] = [
  { label: 'تاریخ', width: 84, phone: 'meta', cell: ({ created_at }) => jdate(created_at) },
  { label: 'مدرپ', phone: 'meta', cell: ({ rep }) => rep?.name },
  { label: 'مشتری', flex: 1.4, phone: 'title', cell: customerLink },
  { label: 'محصول', flex: 0.9, phone: 'meta', cell: ({ product }) => product && ltr(product) },
  { label: 'موضوع', phone: 'end', cell: ({ topic }) => topic && <Badge label={topic} tone="amber" /> },
  { label: '', flex: 2.6, phone: 'body', cell: ({ detail }) => <ClampText text={detail ?? ''} lines={2} /> },
  {
    label: '',
    width: 64,
    phone: 'body',
    cell: ({ visit_id }) =>
      // an empty text would show as a dash
      visit_id == null ? (
        false
      ) : (
        <Button small kind="ghost" title="ویزیت" onPress={() => openPage(`/visit/${visit_id}`)} />
      ),
  },
];

/** What the reps heard, one by one. */
export function MiList({ items }: { items: readonly MiItem[] }) {
  return (
    <Card>
      <DataTable rows={items} cols={COLUMNS} rowKey={({ id }) => id} />
    </Card>
  );
}
