import { Ranks } from '@/core/badges';
import { fa } from '@/core/format';
import { Table, type TableColumn } from '@/core/kpi';
import { Card, Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { type CustomerTab, refOf } from '@/services/customers';
import { Marks, pageOf, VisitButton, whereText } from './CustomerRow';
import type { ListedCustomer } from './line';

const RANK_TITLE: Record<CustomerTab, string> = {
  doctor: 'رتبه',
  pharmacy: 'رتبه',
  center: 'پزشکان',
  other: '',
};

function Rank({ customer: { grade, rating, doctors } }: { customer: ListedCustomer }) {
  if (grade?.badge || grade?.rank) return <Ranks d={grade} />;
  if (rating) return <Badge label={fa(rating)} ltr />;
  return <T>{doctors == null ? '-' : fa(doctors)}</T>;
}

interface CustomerTableProps {
  customers: readonly ListedCustomer[];
  tab: CustomerTab;
  isRep: boolean;
}

/** The list where there is room for a table. */
export function CustomerTable({ customers, tab, isRep }: CustomerTableProps) {
  const columns: TableColumn<ListedCustomer>[] = [
    {
      title: 'نام',
      flex: 2.4,
      render: (customer) => (
        <Row wrap gap={space.s1}>
          <T numberOfLines={2}>{customer.title}</T>
          <Marks customer={customer} />
        </Row>
      ),
    },
    { title: tab === 'doctor' ? 'تخصص' : 'نوع', flex: 1.2, render: ({ what }) => what || '-' },
    { title: RANK_TITLE[tab], flex: 0.7, render: (customer) => <Rank customer={customer} /> },
    { title: 'شهر / نشانی', flex: 2.4, render: (customer) => whereText(customer, 80) || '-' },
    ...(isRep ? [] : [{ title: 'مدرپ', flex: 1.2, render: ({ rep }: ListedCustomer) => rep }]),
    { title: 'آخرین ویزیت', flex: 1.4, render: ({ last }) => last },
    ...(isRep
      ? [
          {
            title: '',
            flex: 0.8,
            render: (customer: ListedCustomer) => <VisitButton customer={customer} />,
          },
        ]
      : []),
  ];
  return (
    <Card>
      <Table
        columns={columns}
        rows={customers}
        keyOf={({ ctype, id }) => refOf(ctype, id)}
        onPress={(customer) => openPage(pageOf(customer))}
      />
    </Card>
  );
}
