import { reviewWhy } from '@/core/badges';
import { asSeen } from '@/core/newest';
import { rows } from '@/core/reads';
import { summarySeen } from '@/day/plans';
import type { Look } from '@/records/decisions';
import { ownTexts } from '@/records/looks';
import type { ApprovalsQueue } from '../ApprovalsQueue';

/** All but what isn't decided here: double visits are evaluated on their own pages. */
type Lists = Required<Omit<ApprovalsQueue, 'doubles' | 'recent'>>;
type ItemIn<List extends keyof Lists> = NonNullable<Lists[List]>[number];

/** What is decided about each item: what its card says of it. */
const DECIDED: { readonly [List in keyof Lists]: (item: ItemIn<List>) => unknown } = {
  months: ({ submitted_at, summary }) => [submitted_at, summarySeen(summary)],
  vis: (v) => [
    reviewWhy(v),
    v.customer?.title,
    v.checkin,
    v.distance,
    v.reason,
    // until the rep corrects it, the report changes by its analysis alone
    ...(v.edits?.length ? [v.products, v.summary, v.edits.map(({ label }) => label)] : []),
    ownTexts(v.own),
  ],
  acts: (a) => [
    a.title,
    a.type,
    a.date,
    a.date_hint,
    a.time,
    a.end_time,
    a.place,
    a.invited,
    a.audience,
    a.audience_desc,
    a.products,
    a.budget,
    a.plan,
    ownTexts(a.own),
  ],
  helds: (h) => [
    h.title,
    h.held_at,
    h.window,
    h.place_set,
    h.off,
    h.held_distance,
    h.held_reason,
    ownTexts(h.own),
  ],
  reqs: (r) => [r.type, r.ctype, r.cid, r.text, ownTexts(r.own)],
  places: (s) => [
    s.remove,
    s.new_kind,
    s.place?.label,
    s.center?.title,
    s.lat,
    s.lng,
    s.address,
    s.city,
    s.note,
    s.target_address,
    s.current?.lat,
    s.current?.address,
    s.current?.city,
  ],
  // the card knows no doctors, but when they were sent
  selections: (s) => [s.submitted_at, s.n, s.need, s.by_grade, s.capacity?.over],
  changes: (x) => [x.change, x.cid, x.required, x.reason],
};

/** For before a decision: whether the queue still holds the item as its card shows it. */
export const asDrawn =
  <List extends keyof Lists>(list: List, item: ItemIn<List>): Look =>
  () =>
    asSeen<Partial<ApprovalsQueue>>({
      path: '/admin/approvals',
      seen: { [list]: [item] },
      part(queue) {
        const items: readonly ItemIn<List>[] = rows(queue[list] as ItemIn<List>[]);
        // what waits no longer is for the server to tell: it knows who decided
        return DECIDED[list](items.find(({ id }) => String(id) === String(item.id)) ?? item);
      },
    });
