import { fa, jdate, ltr, money, num } from '@/core/format';
import { Row } from '@/core/layout';
import { withFigures } from '@/core/reads';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { DecideBar } from '@/records/decisions';
import { OwnRows, TypeBadge } from '@/records/looks';
import type { WaitingEvent } from '../ApprovalsQueue';
import { asDrawn } from './asDrawn';
import { ItemCard, PageLink } from './parts';
import { bars, repName } from './texts';

function timeOf({ time, end_time }: WaitingEvent): string {
  if (!time) return '';
  return end_time ? `${fa(time)} تا ${fa(end_time)}` : `ساعت ${fa(time)}`;
}

/** An event that needs an approval before it is held. */
export function ActivityItem({ item }: { item: WaitingEvent }) {
  const { id, title, of, type, date, date_hint, place, audience_desc, products } = item;
  const { invited, audience, budget } = withFigures(item, ['invited', 'audience', 'budget']);
  const day = date_hint || (date && jdate(date));
  return (
    <ItemCard>
      <Row wrap>
        <T bold>{title || '—'}</T>
        {of ? <TypeBadge of={of} /> : <Badge label="رویداد" />}
        {!!type && type !== of?.name && <Badge label={type} />}
      </Row>
      <T v="small" muted>
        {bars(
          repName(item),
          [day, timeOf(item)].filter(Boolean).join('، '),
          place,
          typeof invited === 'number' && `${num(invited)} دعوت‌شده`,
          !!audience && `${num(audience)} نفر`,
          !!products?.length && ltr(products.join(', ')),
          !!budget && money(budget),
        )}
      </T>
      {!!audience_desc && (
        <T v="small" muted numberOfLines={2}>
          {audience_desc}
        </T>
      )}
      {!!item.plan && (
        <T v="small" numberOfLines={2}>
          {item.plan}
        </T>
      )}
      <OwnRows own={item.own} all />
      <PageLink label="جزئیات رویداد" href={`/activity/${id}`} />
      <DecideBar kind="activity" id={id} look={asDrawn('acts', item)} />
    </ItemCard>
  );
}
