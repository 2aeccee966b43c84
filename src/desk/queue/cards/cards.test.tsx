import { render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import type { ReactTestRendererJSON } from 'react-test-renderer';
import {
  ActivityItem,
  ChangeItem,
  DoubleItem,
  HeldItem,
  MonthItem,
  PlaceItem,
  RequestItem,
  SelectionItem,
  VisitItem,
} from '.';

let mockRole = 'manager';
jest.mock('@/services/session', () => ({ useUser: () => ({ role: mockRole }) }));
jest.mock('@/records/decisions', () => {
  const { Text } = jest.requireActual('react-native');
  return {
    ...jest.requireActual('@/records/decisions/isDefine'),
    ItemOver: jest.requireActual('react').createContext(false),
    DecideBar: ({ approve = true }) => <Text>{approve ? 'تأیید یا رد' : 'فقط رد'}</Text>,
  };
});
jest.mock('@/periods/decision', () => ({ PlanningDecide: () => null }));

afterEach(() => {
  mockRole = 'manager';
});

type Node = ReactTestRendererJSON | string;

const wordsOf = (node: Node): string =>
  typeof node === 'string' ? node : (node.children ?? []).map(wordsOf).join('');

const textsIn = (node: Node): string[] =>
  typeof node === 'string' || node.type === 'Text' ? [wordsOf(node)] : (node.children ?? []).flatMap(textsIn);

/** The card's texts, without icons, the marks that keep Latin words in order, and what ties a bar to its next word. */
function linesOf(card: ReactElement): string[] {
  const drawn = render(card).toJSON() as Node;
  return textsIn(drawn)
    .map((text) =>
      text.replace(/[\u200e\u200f\u2066-\u2069]|[\u{f0000}-\u{fffff}]/gu, '').replace(/\|\s+/g, '| '),
    )
    .filter(Boolean);
}

const rep = { rep_id: 105, rep: { name: 'سارا احمدی' } };
const summary = {
  coverage: 0.82,
  visits: 96,
  days_planned: 20,
  work_days: 22,
  per_day: 4.8,
  need: 110,
  planned: 90,
  targets: 42,
};

describe('a month', () => {
  test('with little known of it', () => {
    expect(
      linesOf(<MonthItem item={{ id: 1, rep_id: 105, name: 'مهر', first: '2026-09-23', summary }} />),
    ).toEqual([
      '۱۰۵ | مهر',
      '۹۶ ویزیت در ۲۰ از ۲۲ روز | میانگین ۴٫۸ در روز | پوشش هدف ۸۲٪ | KOL ۰ از ۰',
      'بازبینی برنامه\u00a0←',
      'تأیید یا رد',
    ]);
  });

  test('with all that can be wrong, for a delegate, who can’t see the plan', () => {
    mockRole = 'rep';
    const more = {
      ...summary,
      basis_fa: 'فهرست هدف',
      by_rank: { KOL: { targets: 3, need: 12, planned: 9, full: 1 } },
      missing: [{ id: 1, name: 'الف' }],
      checks: [
        { name: 'ظرفیت', ok: true },
        { name: 'پوشش', ok: false, detail: '۸۲٪ از ۹۰٪' },
      ],
    };
    const p = { ...rep, id: 1, name: 'مهر', cycle: { title: 'نیمه اول مهر' }, late: true, summary: more };
    expect(linesOf(<MonthItem item={p} />)).toEqual([
      'سارا احمدی | نیمه اول مهر',
      'با تأخیر',
      expect.stringMatching(/ \| پوشش هدف ۸۲٪ \(۹۰ از ۱۱۰، فهرست هدف\) \| KOL ۹ از ۱۲$/),
      '۱ پزشک مهم بدون برنامه',
      '✗ پوشش: ۸۲٪ از ۹۰٪',
      'تأیید یا رد',
    ]);
  });
});

describe('a choice of doctors', () => {
  const period = {
    id: 2,
    title: 'پاییز',
    start: '2026-09-23',
    end: '2026-12-21',
    select_end: '2026-10-01',
    days: 90,
    min_doctors: 0,
    max_doctors: 0,
    visits: {},
  };
  const capacity = {
    left: 30,
    room: 40,
    days: 9,
    per_day: 5,
    days_total: 60,
    done: 0,
    need: 30,
    over: false,
  };
  const selection = { id: 3, ...rep, period_id: 2, period, n: 12, need: 36, new: 0, dropped: 2, capacity };
  const doctors = () => screen.getByText('۱۲ پزشک');
  const redness = () => JSON.stringify(doctors().props.style);

  test('has its limits beside it, and is red outside of them', () => {
    const lines = linesOf(<SelectionItem item={{ ...selection, by_grade: { '-': 12 } }} />);
    expect(lines).toContain('۱۲ پزشک | ۳۶ ویزیت لازم');
    expect(lines.filter((line) => line === 'بدون گرید')).toHaveLength(1);
    const usual = redness();
    const limited = { ...selection, by_grade: {}, period: { ...period, min_doctors: 15 } };
    expect(linesOf(<SelectionItem item={limited} />)).toContain('۱۲ پزشک | ۳۶ ویزیت لازم (حداقل ۱۵)');
    expect(redness()).not.toBe(usual);
  });
});

test('a change names a doctor whom the rep doesn’t visit yet', () => {
  const doctor = { name: 'دکتر نرگس کریمی', specialty: null, city: 'کرج', on_list: false };
  const change = { id: 9, ...rep, change: 'add', change_fa: 'افزودن', cid: 4, doctor, required: 6 } as const;
  expect(linesOf(<ChangeItem item={{ ...change, grade: 'A', added_at: '2026-05-02' }} />)).toEqual([
    'افزودن',
    'سارا احمدی',
    'A',
    'دکتر نرگس کریمی',
    'کرج',
    'خارج از لیست مدرپ',
    '۶ ویزیت در دوره | ۱۴۰۵/۰۲/۱۲',
    'علت: —',
  ]);
});

test('a visit tells the distance also when it is none', () => {
  const visit = { id: 7, ...rep, checkin: '2026-05-02T09:30', distance: 0, lat: 35.7, of: { code: 'visit' } };
  expect(linesOf(<VisitItem item={visit} />)).toEqual([
    '—',
    '|',
    'سارا احمدی',
    'مغایرت موقعیت',
    'ورود ۱۴۰۵/۰۲/۱۲ ۰۹:۳۰ | فاصله ۰ متر',
    'علت: —',
    'جزئیات ویزیت\u00a0←',
    'تأیید یا رد',
  ]);
});

test('events tell what was set, and what is asked for', () => {
  const held = {
    id: 8,
    ...rep,
    title: 'ژورنال‌کلاب',
    kind: 'nf' as const,
    off: ['دور از محل'],
    held_distance: 900,
  };
  expect(linesOf(<HeldItem item={held} />)).toEqual([
    'ژورنال‌کلاب',
    'NF',
    'سارا احمدی',
    'دور از محل (۹۰۰ متر تا محل)',
    'تأیید یا رد',
  ]);
  const event = { id: 8, ...rep, title: 'نشست', type: 'وبینار', date_hint: 'هفته آینده', time: '17:00' };
  expect(
    linesOf(<ActivityItem item={{ ...event, invited: 0, budget: 0, products: ['Vextoral', 'X'] }} />),
  ).toEqual([
    'نشست',
    'رویداد',
    'وبینار',
    'سارا احمدی | هفته آینده، ساعت ۱۷:۰۰ | ۰ دعوت‌شده | Vextoral, X',
    'جزئیات رویداد\u00a0←',
    'تأیید یا رد',
  ]);
});

test.each([
  [{ type: 'درخواست تعریف مشتری' }, ['تعریف مشتری و تأیید درخواست', 'فقط رد']],
  [{ type: 'درخواست تعریف مشتری', by_define: false }, ['جزئیات درخواست\u00a0←', 'تأیید یا رد']],
  [{ type: 'پشتیبانی' }, ['جزئیات درخواست\u00a0←', 'تأیید یا رد']],
])('the request %j', (request, end) => {
  expect(linesOf(<RequestItem item={{ id: 5, ...rep, ...request }} />).slice(-2)).toEqual(end);
});

test.each([
  [{ draft: true, has_form: true }, 'ادامه پیش‌نویس'],
  [{ draft: false, has_form: true }, 'ارزیابی'],
  [{ draft: false, has_form: false }, 'تأیید حضور'],
])('a double visit %j', (state, title) => {
  linesOf(<DoubleItem item={{ id: 5, ...rep, checkin: '2026-05-02T09:30', ...state }} />);
  screen.getByRole('button', { name: title });
});

describe('a place', () => {
  const place = { id: 6, ...rep, ctype: 'doctor', cid: 4 };
  const at = { lat: 35.7, lng: 51.4 };

  test.each([
    [
      { ...at, picked: true, new_kind: 'office', moved_m: 5 },
      / کرده، نه موقعیت گوشی در محل\): برای محل کار تازه$/,
    ],
    [
      { ...at, accuracy: 18.4, current: { geo: 'exact', lat: 35 }, moved_m: 0 },
      /دقت ۱۸ متر\): ۰ متر از مکان فعلی$/,
    ],
    [{ ...at, current: { geo: 'city', lat: 35 }, moved_m: 900 }, /^موقعیت تازه؛ مکان فعلی فقط حدس شهر بود/],
    [{ ...at, current: { geo: 'city' } }, /^موقعیت تازه؛ مکانی برای مشتری ثبت نشده بود$/],
    [{ ...at, current: { geo: 'exact', lat: 35 } }, /^موقعیت تازه$/],
  ])('%j', (more, text) => {
    linesOf(<PlaceItem item={{ ...place, ...more }} />);
    screen.getByText(text);
    screen.getByText('دیدن مکان تازه روی نقشه ←');
  });

  test('without a whole position there is none to look at, but the town is near or far', () => {
    const lines = linesOf(<PlaceItem item={{ ...place, lat: 35.7, from_centre_m: 30_000 }} />);
    expect(lines.slice(3)).toEqual(['۳۰ کیلومتر از مرکز شهر', 'تأیید یا رد']);
    linesOf(<PlaceItem item={{ ...place, lat: 35.7, from_centre_m: 30_001 }} />);
    screen.getByText('۳۰ کیلومتر از مرکز شهر؛ دور از شهر مشتری است');
  });

  test('that is to go says what goes with it', () => {
    const remove_info = { visits: 4, last_visit: '2026-05-02', others: ['مطب', 'بیمارستان مهر'] };
    const lines = linesOf(
      <PlaceItem item={{ ...place, remove: true, target_address: 'ونک', remove_info }} />,
    );
    expect(lines.slice(3, 5)).toEqual([
      'درخواست برداشتن این محل کار (ونک)',
      '۴ ویزیت در این محل، آخرین ۱۴۰۵/۰۲/۱۲ | محل‌های کار باقی‌مانده: مطب، بیمارستان مهر',
    ]);
    expect(lines).not.toContain('نشانی ثبت‌شده: ونک');
  });

  test('a new address stands beside the one on record, but not for a new work place', () => {
    const address = { address: 'ملاصدرا ۱۲', city: 'تهران' };
    expect(linesOf(<PlaceItem item={{ ...place, ...address }} />)).toEqual(
      expect.arrayContaining(['نشانی تازه: ملاصدرا ۱۲، تهران', 'نشانی فعلی: —']),
    );
    linesOf(<PlaceItem item={{ ...place, ...address, new_kind: 'office', current: { city: 'کرج' } }} />);
    expect(screen.queryByText(/نشانی فعلی/)).toBeNull();
  });
});

/** Whole items, as the server sends them. */
const whole: [name: string, card: (item: never) => ReactElement, item: object][] = [
  ['month', (p) => <MonthItem item={p} />, { id: 1, ...rep, name: 'مهر', cycle: { title: 'نیمه' }, summary }],
  [
    'selection',
    (s) => <SelectionItem item={s} />,
    {
      id: 1,
      ...rep,
      period: { title: 'پاییز' },
      n: 1,
      need: 2,
      by_grade: { A: 1 },
      new: 1,
      dropped: 0,
      capacity: {},
    },
  ],
  [
    'change',
    (x) => <ChangeItem item={x} />,
    {
      id: 1,
      ...rep,
      change: 'add',
      change_fa: 'افزودن',
      period: { title: 'پاییز' },
      cid: 4,
      doctor: { name: 'الف' },
    },
  ],
  [
    'visit',
    (v) => <VisitItem item={v} />,
    {
      id: 1,
      ...rep,
      customer: { title: 'الف' },
      checkin: '2026-05-02T09:30',
      edits: [],
      products: [],
      own: [],
      of: {},
    },
  ],
  ['held', (h) => <HeldItem item={h} />, { id: 1, ...rep, title: 'نشست', of: {}, off: [], own: [] }],
  [
    'event',
    (a) => <ActivityItem item={a} />,
    { id: 1, ...rep, title: 'نشست', of: {}, products: [], own: [] },
  ],
  [
    'request',
    (r) => <RequestItem item={r} />,
    { id: 1, ...rep, type: 'نمونه', of: {}, customer: {}, own: [] },
  ],
  [
    'place',
    (s) => <PlaceItem item={s} />,
    {
      id: 1,
      ...rep,
      customer: {},
      ctype: 'doctor',
      cid: 4,
      place: {},
      remove: true,
      remove_info: {},
      center: {},
      lat: 35.7,
      lng: 51.4,
      current: {},
      visit: {},
      checks: [{ text: 'دور است.' }],
    },
  ],
  [
    'double',
    (v) => <DoubleItem item={v} />,
    { id: 1, ...rep, customer: {}, checkin: '2026-05-02T09:30', products: [] },
  ],
];

test.each(whole)('no field that is null takes a %s away', (_, card, item) => {
  for (const field of Object.keys(item)) {
    render(card({ ...item, [field]: null } as never));
    expect(screen.root).toBeTruthy();
    screen.unmount();
  }
});
