import type { Href } from 'expo-router';
import { useToday } from '@/core/clock';
import { addDays, fa, jdate } from '@/core/format';
import { Card, CardHeader, ListRow } from '@/core/layout';
import { Badge } from '@/core/status';
import { Icon } from '@/core/text';
import { useUser } from '@/services/session';
import type { JoinedDouble } from '../types';

/** Planned double visits on which the viewer goes along. */
export function Joined({ rows }: { rows: readonly JoinedDouble[] | null | undefined }) {
  const isRep = useUser().role === 'rep';
  const today = useToday();
  if (!rows?.length) return null;
  const near = new Map([
    [today, 'امروز'],
    [addDays(today, 1), 'فردا'],
  ]);
  return (
    <Card>
      <CardHeader title="دابل ویزیت‌های پیش رو" n={rows.length} />
      {rows.map((row, at) => {
        const soon = near.get(row.date);
        return (
          <ListRow
            key={row.id}
            last={at === rows.length - 1}
            start={<Icon name="account-multiple-outline" />}
            href={
              isRep ? customerPage(row) : { pathname: '/calendar', params: { rep: row.rep?.id, d: row.date } }
            }
            title={row.customer?.title || row.title || 'دابل ویزیت'}
            meta={`${jdate(row.date, true)}${row.time ? ` ساعت ${fa(row.time)}` : ''} | مدرپ: ${row.rep?.name ?? '-'}`}
            marks={soon && <Badge label={soon} tone="blue" />}
          />
        );
      })}
    </Card>
  );
}

const customerPage = ({ customer }: JoinedDouble): Href | undefined =>
  customer
    ? { pathname: '/customer/[ctype]/[cid]', params: { ctype: customer.ctype, cid: customer.id } }
    : undefined;
