import type { KeptCustomerRow } from '@/services/customers/kept/KeptCustomerRow';
import { refOf } from '@/services/customers/reference';
import { fold, tight } from './folding';
import { isCenter, type KeptFilters, passes } from './KeptFilters';
import { parseQuery } from './parseQuery';
import { prepareLists } from './prepareLists';
import { type Rankable, sortRows, type Tier, tierOf } from './ranking';
import { searchKept } from './searchKept';

test('texts are compared in one form', () => {
  expect(fold(null)).toBe('');
  expect(fold(' ك  ي ')).toBe('ک ی');
  expect(fold('ABC۱۲٣ Ä')).toBe('abc123 Ä');
  expect(fold('حسینی‌نژاد\n\u00a0رضا\u2009')).toBe('حسینی نژاد رضا');
  expect(tight(' \t\u202f')).toBe('');
});

test.each([
  ['دکتر', { text: '', bare: [], said: ['doctor'], code: undefined }],
  ['داروخانه', { text: 'داروخانه', bare: ['داروخانه'], said: ['pharmacy'], code: undefined }],
  ['داروخانه ن', { text: 'داروخانه ن', bare: ['داروخانه'], said: ['pharmacy'], code: undefined }],
  ['۰۱۲', { text: '012', bare: ['012'], said: [], code: 12 }],
  ['4 5', { text: '4 5', bare: [], said: [], code: 45 }],
  ['a b', { text: 'a b', bare: [], said: [], code: undefined }],
])('«%s» asks for', (typed, asked) => {
  expect(parseQuery(typed)).toEqual({ ...asked, said: new Set(asked.said) });
});

test.each<[Tier | undefined, string, string | null]>([
  [1, 'امید نور', null],
  [1, 'خانم امید نور', null],
  [2, 'داروخانه امید نور شرق', null],
  [3, 'نور امید', null],
  [4, 'امیدوار نوری', null],
  [5, 'امید', 'خیابان نور'],
  [undefined, 'امید', null],
])('«امید نور» matches in tier %s: %s %s', (tier, name, place) => {
  expect(tierOf(parseQuery('امید نور'), name, place)).toBe(tier);
});

const row = (ctype: string, name: string, more: Partial<Rankable> = {}) => ({
  ctype,
  name,
  own: false,
  ...more,
});

test('a kind that is named comes first, and equal names keep their order', () => {
  const doctor = row('doctor', 'امید');
  const far = row('pharmacy', 'داروخانه امیدوار شمال شرق');
  const near = row('pharmacy', 'داروخانه اميد');
  const alike = row('pharmacy', 'داروخانه امید');
  expect(sortRows(parseQuery('داروخانه امید'), [doctor, far, near, alike])).toEqual([
    near,
    alike,
    far,
    doctor,
  ]);
});

describe('the search on prepared lists finds what ranking customers one by one finds', () => {
  // the same numbers at every run
  let seed = 1405;
  const upTo = (count: number) => {
    seed = (seed * 48271) % 2147483647;
    return seed % count;
  };
  const pick = <Item>(items: readonly Item[]) => items[upTo(items.length)] as Item;
  const some = <Item>(items: readonly Item[], most: number) =>
    Array.from({ length: 1 + upTo(most) }, () => pick(items));

  const WORDS = `امید امیدوار نور نوری علی علي رضا علی‌رضا كريمي کریمی نژاد حسینی‌نژاد مهر مهرشهر دکتر خانم پزشک
    داروخانه بیمارستان مرکز ۱۲ 12 345 A ن`.split(/\s+/);
  const CITIES = ['تهران', 'كرج', 'کرج', 'خانه اصفهان', 'خانه‌اصفهان', ''];
  const KINDS = ['doctor', 'doctor', 'pharmacy', 'center'] as const;
  const SPECS = ['قلب', 'داخلی'];

  const make = (_: unknown, at: number): KeptCustomerRow => ({
    ctype: pick(KINDS),
    id: 1 + (at % 400),
    name: some(WORDS, 4).join(pick([' ', ' ', '  '])),
    sub: pick(SPECS),
    city: pick(CITIES),
    centers: some([1, 2, 3, 12], 2),
  });
  const all = Array.from({ length: 900 }, make);
  const mine = Array.from({ length: 150 }, make).map((each) => ({
    ...each,
    own: true as const,
    address: pick([null, '', some(WORDS, 3).join(' ')]),
    kind: pick(['lab', 'hospital', null]),
    target: pick([true, false]),
  }));

  function plainly(typed: string, filters: KeptFilters): KeptCustomerRow[] {
    const query = parseQuery(typed);
    const hasText = query.bare.length > 0 || query.code !== undefined;
    const { spec, city, center, own } = filters;
    if (!hasText && !spec && !city && center === undefined) return [];
    const refs = new Set(mine.map(({ ctype, id }) => refOf(ctype, id)));
    const others = all.filter(({ ctype, id }) => !refs.has(refOf(ctype, id)));
    const found = (own ? mine : [...mine, ...others]).filter(passes(filters)).flatMap((each) => {
      const { id, name, address } = each;
      const apart = `${tight(name)}|${tight(address)}`;
      const holds = query.bare.every((word) => apart.includes(word));
      const graded = query.code === id ? 1 : holds ? tierOf(query, name, address) : undefined;
      const tier = hasText ? graded : 0;
      return tier === undefined ? [] : [{ ...each, own: !!each.own, tier, row: each }];
    });
    const ranked = sortRows(query, found).map((one) => one.row);
    return [
      ...ranked.filter((each) => isCenter(each, center)),
      ...ranked.filter((each) => !isCenter(each, center)),
    ];
  }

  const someText = () => {
    const typed = some(WORDS, 3).join(' ');
    const from = upTo(3) ? 0 : upTo(typed.length);
    return typed.slice(from, upTo(2) ? undefined : from + 1 + upTo(typed.length));
  };
  const maybe = <Value>(value: Value) => (upTo(4) ? undefined : value);
  const someFilters = (): KeptFilters => ({
    ctype: maybe(pick(KINDS)),
    tab: maybe(pick(['doctor', 'pharmacy', 'center', 'other'] as const)),
    target: maybe(true),
    spec: maybe(pick(SPECS)),
    city: maybe(pick(CITIES)),
    center: maybe(pick([1, 12])),
    own: maybe(true),
  });

  test('for 4000 random texts and filters', async () => {
    const lists = await prepareLists({ user: '7', mineAt: 1, mine, allAt: 1, all });
    let found = 0;
    for (let round = 0; round < 4000; round++) {
      const typed = someText();
      const filters = upTo(3) ? someFilters() : {};
      const expected = plainly(typed, filters);
      const { total, first } = searchKept(lists, typed, filters);
      const asked = { typed, filters };
      expect({ ...asked, total, rows: first(total) }).toEqual({
        ...asked,
        total: expected.length,
        rows: expected,
      });
      expect(first(7)).toEqual(expected.slice(0, 7));
      found += Math.min(1, total);
    }
    expect(found).toBeGreaterThan(1500);
  });
});

test('a filter finds its city however it is written, its specialty to the letter, and a centre with its doctors', () => {
  const doctor = { ctype: 'doctor', id: 5, name: 'نور', sub: 'قلب', city: 'كرج', centers: [12] } as const;
  const center = { ctype: 'center', id: 12, name: 'مهر', sub: 'بیمارستان', city: 'تهران' } as const;
  const through = (filters: KeptFilters) => [doctor, center].filter(passes(filters));
  expect(through({ city: 'کرج' })).toEqual([doctor]);
  expect(through({ spec: 'بیمارستان' })).toEqual([]);
  expect(through({ center: 12, city: 'شیراز' })).toEqual([doctor, center]);
  expect(through({ tab: 'center' })).toEqual([center]);
});
