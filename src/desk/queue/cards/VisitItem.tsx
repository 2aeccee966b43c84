import { reviewWhy } from '@/core/badges';
import { ltr, num, when } from '@/core/format';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { DecideBar } from '@/records/decisions';
import { isBuiltin } from '@/records/definitions';
import { OwnRows, TypeBadge } from '@/records/looks';
import type { WaitingVisit } from '../ApprovalsQueue';
import { asDrawn } from './asDrawn';
import { Head, ItemCard, PageLink } from './parts';
import { bars } from './texts';

/** A visit that broke a rule of place or time. */
export function VisitItem({ item }: { item: WaitingVisit }) {
  const { id, customer, of, checkin, distance, reason, edits, products, summary, own } = item;
  const said = [products?.length ? ltr(products.join(', ')) : '', summary].filter(Boolean).join(' · ');
  return (
    <ItemCard>
      <Head title={customer?.title} href={`/visit/${id}`} of={item}>
        <Badge label={reviewWhy(item)} tone="amber" />
        {of && !isBuiltin(of) && <TypeBadge of={of} />}
      </Head>
      <T v="small" muted>
        {bars(`ورود ${when(checkin)}`, distance != null && `فاصله ${num(distance)} متر`)}
      </T>
      <T v="small">{`علت: ${reason || '—'}`}</T>
      {!!edits?.length && (
        <Badge tone="violet" label={`ویرایش‌شده: ${edits.map(({ label }) => label).join('، ')}`} />
      )}
      {said !== '' && (
        <T v="small" muted numberOfLines={2}>
          {said}
        </T>
      )}
      <OwnRows own={own} />
      <PageLink label="جزئیات ویزیت" href={`/visit/${id}`} />
      <DecideBar kind="visit" id={id} look={asDrawn('vis', item)} />
    </ItemCard>
  );
}
