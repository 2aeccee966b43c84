import { relisted } from '@/core/newest';
import { rows } from '@/core/reads';
import type { DecisionKind } from '@/records/decisions';
import type { ApprovalsQueue } from './ApprovalsQueue';

/** What is waiting, by kind of card. */
export interface QueueItems extends Record<DecisionKind, unknown> {
  month: ApprovalsQueue['months'][number];
  selection: NonNullable<ApprovalsQueue['selections']>[number];
  selection_change: NonNullable<ApprovalsQueue['changes']>[number];
  visit: ApprovalsQueue['vis'][number];
  held: NonNullable<ApprovalsQueue['helds']>[number];
  activity: ApprovalsQueue['acts'][number];
  request: ApprovalsQueue['reqs'][number];
  place: NonNullable<ApprovalsQueue['places']>[number];
  double: NonNullable<ApprovalsQueue['doubles']>[number];
}
export type ItemKind = keyof QueueItems;

/** An item together with its kind. `isOver`: it waits no more, and stays for the note that is typed about it. */
export type QueueItem = {
  [Kind in ItemKind]: { kind: Kind; item: QueueItems[Kind]; isOver?: boolean };
}[ItemKind];

interface Part {
  items: QueueItem[];
  title?: string;
  /** Stands there when nothing of the kind waits; without it the part is left out. */
  empty?: string;
}

export interface QueueSegment {
  id: string;
  label: string;
  /** What all items of the segment have in common. */
  note?: string;
  parts: Part[];
}

/** Notes about it are known by the same. */
export const keyOf = ({ kind, item }: QueueItem) => `${kind} ${item.id}`;

/**
 * The queue as the screen divides it. Of what was `drawn` last, the `noted` items wait no more: they keep their place for
 * the sake of what is typed about them.
 */
export function segmentsOf(
  queue: ApprovalsQueue,
  drawn: readonly QueueItem[] = [],
  noted: readonly string[] = [],
): QueueSegment[] {
  const isOver = (one: QueueItem) => noted.includes(keyOf(one));
  const of = <Kind extends ItemKind>(
    kind: Kind,
    items: readonly (QueueItems[Kind] | null)[] | null | undefined,
  ): QueueItem[] => {
    const waiting = rows(items).map((item) => ({ kind, item }) as unknown as QueueItem);
    const before = drawn.filter((one) => one.kind === kind);
    if (!before.some(isOver)) return waiting;
    const others = before.filter((one) => !isOver(one));
    return relisted(before, others, waiting, keyOf).map((one) => ({ ...one, isOver: isOver(one) }));
  };
  const held = of('held', queue.helds);
  const acts = of('activity', queue.acts);
  return [
    {
      id: 'month',
      label: 'برنامه ویزیت',
      parts: [{ items: of('month', queue.months), empty: 'برنامه‌ای منتظر تأیید نیست.' }],
    },
    {
      id: 'sel',
      label: 'پزشکان دوره',
      parts: [
        {
          title: 'انتخاب پزشکان دوره',
          items: of('selection', queue.selections),
          empty: 'انتخابی منتظر تأیید نیست.',
        },
        {
          title: 'درخواست‌های تغییر پس از تأیید',
          items: of('selection_change', queue.changes),
          empty: 'درخواست تغییری منتظر نیست.',
        },
      ],
    },
    {
      id: 'visit',
      label: 'ویزیت‌ها',
      note: 'ویزیت‌های دارای مغایرت موقعیت، بدون موقعیت، موقعیت ساختگی، خارج از زمان تعیین‌شده مدیر یا ثبت با تأخیر',
      parts: [{ items: of('visit', queue.vis), empty: 'ویزیتی منتظر تأیید نیست.' }],
    },
    {
      id: 'act',
      label: 'رویداد‌ها',
      parts: [
        { title: 'برگزاری خارج از مکان یا زمان تعیین‌شده', items: held },
        {
          title: held.length > 0 ? 'تأیید پیش از برگزاری' : undefined,
          items: acts,
          empty: held.length > 0 ? undefined : 'رویدادی منتظر تأیید نیست.',
        },
      ],
    },
    {
      id: 'req',
      label: 'درخواست‌ها',
      parts: [{ items: of('request', queue.reqs), empty: 'درخواستی منتظر تأیید نیست.' }],
    },
    {
      id: 'place',
      label: 'مکان‌ها',
      note: 'مکان یا نشانی تازه‌ای که مدرپ از محل مشتری فرستاده است؛ با تأیید، مکان دقیق مشتری می‌شود و مقدار قبلی در سابقه می‌ماند.',
      parts: [{ items: of('place', queue.places), empty: 'پیشنهاد مکانی منتظر تأیید نیست.' }],
    },
    {
      id: 'double',
      label: 'ارزیابی دابل',
      note: 'دابل ویزیت‌هایی که شما همراه مدرپ بوده‌اید و منتظر ارزیابی (یا تأیید حضور) شما هستند.',
      parts: [{ items: of('double', queue.doubles), empty: 'دابل ویزیتی منتظر ارزیابی نیست.' }],
    },
  ];
}

export const itemsIn = ({ parts }: QueueSegment) => parts.flatMap(({ items }) => items);

/** How many wait. */
export const countIn = (segment: QueueSegment) => itemsIn(segment).filter(({ isOver }) => !isOver).length;

/** Where the screen begins: at the first segment in which something waits. */
export const firstSegment = (segments: readonly QueueSegment[]): string =>
  (segments.find((one) => countIn(one) > 0) ?? segments[0])?.id ?? '';

/** A line of the list: a heading, a word that nothing waits, or as many cards as stand side by side. */
export type QueueRow =
  { key: string; title: string } | { key: string; empty: string } | { key: string; items: QueueItem[] };

export function rowsOf({ parts }: QueueSegment, perRow: number): QueueRow[] {
  return parts.flatMap(({ title, items, empty }, at): QueueRow[] => {
    if (items.length === 0 && !empty) return [];
    const lines = Array.from({ length: Math.ceil(items.length / perRow) }, (_, line) =>
      items.slice(line * perRow, (line + 1) * perRow),
    );
    return [
      ...(title ? [{ key: `title ${at}`, title }] : []),
      ...lines.map((line) => ({
        key: line.map(keyOf).join(),
        items: line,
      })),
      ...(items.length === 0 && empty ? [{ key: `empty ${at}`, empty }] : []),
    ];
  });
}
