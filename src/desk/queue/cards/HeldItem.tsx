import { num, when } from '@/core/format';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { DecideBar } from '@/records/decisions';
import { activityNames } from '@/records/definitions';
import { OwnRows, TypeBadge } from '@/records/looks';
import type { WaitingHolding } from '../ApprovalsQueue';
import { asDrawn } from './asDrawn';
import { Head, ItemCard } from './parts';
import { bars, repName } from './texts';

/** An event that was held elsewhere, or at another time, than had been set. */
export function HeldItem({ item }: { item: WaitingHolding }) {
  const { id, title, of, kind, held_at, window, place_set, held_distance, held_reason, own } = item;
  const off = (item.off ?? []).join('، ');
  const far = held_distance == null ? '' : ` (${num(held_distance)} متر تا محل)`;
  return (
    <ItemCard>
      <Head title={title} href={`/activity/${id}`}>
        {of ? <TypeBadge of={of} /> : <Badge label={activityNames(kind).badge} />}
      </Head>
      <T v="small" muted>
        {bars(repName(item), held_at && when(held_at), window && `زمان ${window}`, place_set)}
      </T>
      {off + far !== '' && <T v="small">{off + far}</T>}
      {!!held_reason && <T v="small">{`علت مدرپ: ${held_reason}`}</T>}
      <OwnRows own={own} />
      <DecideBar kind="held" id={id} look={asDrawn('helds', item)} why={off} />
    </ItemCard>
  );
}
