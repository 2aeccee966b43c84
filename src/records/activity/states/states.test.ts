import { eventState, heldState, inFilter, STATE_FILTERS, stateBadge } from '.';

const today = '2026-09-23';
const before = '2026-09-22';
const at = '2026-09-22T17:10';

type Event = Parameters<typeof heldState>[0];

/** What the list says of an event, what its own page says of the holding, and the filters that show it. */
test.each<[Partial<Event>, string, string | undefined, string]>([
  [{ status: 'planned', date: today }, 'در برنامه', undefined, 'ahead'],
  [{ status: 'planned' }, 'در برنامه', undefined, 'ahead'],
  [{ status: 'planned', date: before }, 'برگزار نشد', 'برگزار نشد', 'missed'],
  [{ status: 'planned', date: `${before}T20:00` }, 'برگزار نشد', 'برگزار نشد', 'missed'],
  [{ status: 'planned', date: before, held_at: at }, 'برگزار شد', undefined, 'done'],
  [{ status: 'done', date: before }, 'برگزار شد', undefined, 'done'],
  [{ status: 'cancelled', date: before }, 'لغوشده', 'لغوشده', 'off'],
  [
    { status: 'planned', date: before, held_at: at, held_review: 'pending' },
    'برگزاری منتظر تأیید',
    'برگزاری منتظر تأیید',
    'waiting',
  ],
  [{ status: 'done', held_review: 'pending' }, 'برگزاری منتظر تأیید', 'برگزاری منتظر تأیید', 'waiting'],
  [{ status: 'cancelled', held_review: 'rejected' }, 'برگزاری ردشده', 'برگزاری ردشده', 'off'],
  [{ kind: 'group', status: 'pending', date: before }, 'منتظر تأیید', undefined, 'waiting'],
  [{ kind: 'group', status: 'rejected', date: before }, 'ردشده', undefined, 'off'],
  [{ kind: 'group', status: 'approved', date: today }, 'تأییدشده', undefined, 'ahead'],
  [{ kind: 'group', status: 'approved', date: before }, 'برگزار نشد', undefined, 'missed'],
  [{ kind: 'group', status: 'planned', date: before }, 'برگزار نشد', undefined, 'missed'],
  [{ kind: 'group', status: 'approved', date: before, held_at: at }, 'برگزار شد', 'برگزار شد', 'done'],
])('%j', (known, label, held, filter) => {
  const event: Event = { kind: 'nf', status: 'planned', ...known };
  expect(stateBadge(event, today).label).toBe(label);
  expect(heldState(event, today)?.label).toBe(held);
  const state = eventState(event, today);
  expect(STATE_FILTERS.filter(({ id }) => inFilter(state, id)).map(({ id }) => id)).toEqual(['all', filter]);
});

test('what is ticked off is done, not held', () => {
  const badge = (event: Partial<Event>) => stateBadge({ status: 'planned', how: 'tick', ...event }, today);
  expect(badge({ status: 'done' })).toEqual({ label: 'انجام شد', tone: 'green' });
  expect(badge({ date: before })).toEqual({ label: 'انجام نشد', tone: 'red' });
  expect(badge({}).label).toBe('در برنامه');
});
