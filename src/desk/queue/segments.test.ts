import type { ApprovalsQueue } from './ApprovalsQueue';
import {
  countIn,
  firstSegment,
  itemsIn,
  type QueueItem,
  type QueueSegment,
  rowsOf,
  segmentsOf,
} from './segments';

const nothing: ApprovalsQueue = { months: [], vis: [], acts: [], reqs: [], recent: [] };
const items = (...ids: number[]) => ids.map((id) => ({ id })) as never[];

/** The first segment, its count, and its lines on a phone and on a wide window. */
function opened(queue: Partial<ApprovalsQueue>) {
  const segments = segmentsOf({ ...nothing, ...queue });
  const first = segments.find(({ id }) => id === firstSegment(segments)) as QueueSegment;
  const lines = (perRow: number) =>
    rowsOf(first, perRow).map((row) =>
      'items' in row ? row.items.map(({ item }) => item.id) : 'title' in row ? row.title : row.empty,
    );
  return [first.id, countIn(first), lines(1), lines(2)];
}

test('the queue opens where something waits', () => {
  const none = 'برنامه‌ای منتظر تأیید نیست.';
  expect(opened({})).toEqual(['month', 0, [none], [none]]);
  expect(opened({ vis: items(1, 2, 3), reqs: items(4) })).toEqual([
    'visit',
    3,
    [[1], [2], [3]],
    [[1, 2], [3]],
  ]);
});

test('a change alone stands under its heading, below the empty choices', () => {
  const [, , lines] = opened({ changes: items(9), selections: null });
  expect(lines).toEqual([
    'انتخاب پزشکان دوره',
    'انتخابی منتظر تأیید نیست.',
    'درخواست‌های تغییر پس از تأیید',
    [9],
  ]);
});

test('events that were held come before those to be held, and alone when there are no others', () => {
  const held = 'برگزاری خارج از مکان یا زمان تعیین‌شده';
  expect(opened({ helds: items(1) }).slice(0, 3)).toEqual(['act', 1, [held, [1]]]);
  expect(opened({ helds: items(1), acts: items(2) })[2]).toEqual([held, [1], 'تأیید پیش از برگزاری', [2]]);
  expect(opened({ acts: items(2) })[2]).toEqual([[2]]);
});

test('a card that stays for its note keeps its place between the others, and doesn’t count', () => {
  const visits = (now: number[], drawn?: QueueItem[], noted?: string[]) =>
    segmentsOf({ ...nothing, vis: items(...now) }, drawn, noted)[2] as QueueSegment;
  const later = visits([5, 1, 3, 4], itemsIn(visits([1, 2, 3])), ['visit 2']);
  const shown = itemsIn(later).map(({ item, isOver }) => (isOver ? 'over' : item.id));
  expect(shown).toEqual([5, 1, 'over', 3, 4]);
  expect(countIn(later)).toBe(4);
});

test('whatever waits has its place in a segment', () => {
  const one = items(1);
  const lists: Required<Omit<ApprovalsQueue, 'recent'>> = {
    months: one,
    selections: one,
    changes: one,
    vis: one,
    helds: one,
    acts: one,
    reqs: one,
    places: one,
    doubles: one,
  };
  const shown = segmentsOf({ ...nothing, ...lists }).map(countIn);
  expect(shown.reduce((sum, n) => sum + n)).toBe(Object.keys(lists).length);
});
