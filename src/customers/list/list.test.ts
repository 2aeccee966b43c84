import { addDays, isoDay } from '@/core/format';
import { activeFilters, asksForMore, fromBar, initial, onTab, toBar } from './filters';
import { lastText, lineOf } from './line';

test('an address gives the filters that it holds, and nothing else', () => {
  const odd = { type: 'shop', target: '2', center: '12a', scope: 'mine', q: '', rep: ['1', '2'], page: '3' };
  expect(initial(odd)).toEqual({ type: 'doctor' });
  expect(asksForMore(initial(odd))).toBe(false);
  const link = { type: 'center', target: '0', center: '12', scope: 'all', q: 'مهر', rep: '-' };
  expect(initial(link)).toEqual(link);
  expect(asksForMore(initial({ target: '1' }))).toBe(true);
});

test("the target list is a rep's default and counts as a filter only where it is chosen against that", () => {
  expect(activeFilters({ type: 'doctor', target: '1' }, true)).toBe(0);
  expect(activeFilters({ type: 'doctor', target: '0' }, true)).toBe(1);
  expect(activeFilters({ type: 'doctor', target: '1', rank: 'A', rep: '-' }, false)).toBe(3);
});

test('another tab and another scope keep what still makes sense', () => {
  const own = {
    type: 'doctor',
    q: 'علی',
    spec: 'heart',
    target: '0',
    rank: 'A',
    city: 'کرج',
    center: '12',
  } as const;
  expect(onTab('pharmacy', own)).toEqual({ type: 'pharmacy', q: 'علی', city: 'کرج' });
  const bar = toBar(own, true);
  expect(bar).toEqual({ scope: 'mine', spec: 'heart', city: 'کرج', center: 12 });
  expect(fromBar(own, { ...bar, city: undefined })).toEqual({ ...own, city: undefined });
  expect(fromBar(own, { ...bar, scope: 'all' })).toEqual({ ...own, scope: 'all', target: undefined });
  expect(toBar({ type: 'pharmacy', center: '12' }, false)).toEqual({ scope: 'team' });
});

test('the last visit of the own line, then of another', () => {
  const day = (days: number) => `${addDays(isoDay(), -days)}T10:00`;
  expect(lastText({}, isoDay())).toBe('—');
  expect(lastText({ last: day(1), last_absent: true }, isoDay())).toBe('دیروز (عدم حضور)');
  expect(lastText({ last: null, last_other: day(3), last_other_line: 'CNS' }, isoDay())).toBe(
    '—؛ لاین CNS: ۳ روز پیش',
  );
  expect(lastText({ last: day(0), last_other: day(3) }, isoDay())).toBe('امروز؛ لاین دیگر: ۳ روز پیش');
});

test('a laboratory has its rating in the table alone', () => {
  const lab = { ctype: 'pharmacy', id: 3, name: 'آزمایشگاه مهر', kind: 'lab', rating: 'A' } as const;
  const view = { tab: 'other', isRep: true, isAll: false, reps: [], labels: {}, today: isoDay() } as const;
  expect(lineOf(lab, { ...view, isTable: true }).rating).toBe('A');
  expect(lineOf(lab, { ...view, isTable: false }).rating).toBeNull();
});
