import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { SelectionDoctor, SuggestedDoctor } from '@/periods/model';
import { EMPTY_CART } from './Cart';
import { ChosenList } from './ChosenList';
import { SuggestList } from './SuggestList';

let seed = 5;
const below = (limit: number) => {
  seed = (seed * 48_271) % 2_147_483_647;
  return seed % limit;
};
const pick = <Value,>(values: readonly Value[]) => values[below(values.length)] as Value;
const many = <Row,>(make: (cid: number) => Row): Row[] =>
  Array.from({ length: below(20) }, (_, at) => make(at + 1));

const chosen = (cid: number): SelectionDoctor => ({
  cid,
  name: pick(['راد', 'رفیعی', 'کاظمی']),
  grade: pick(['A', 'B', '', '-', null]),
  required: below(4),
  done: below(4),
  planned: below(2),
  change: pick([null, null, 'add', 'remove']),
});
const suggested = (cid: number): SuggestedDoctor => ({
  ...chosen(cid),
  why: pick([[], ['در لیست هدف'], ['گرید A', 'انتخاب دوره قبل']]),
});

const actions = {
  mode: 'direct' as const,
  cart: EMPTY_CART,
  busy: [],
  onAdd: jest.fn(),
  onRemove: jest.fn(),
  onToggle: jest.fn(),
  onCancel: jest.fn(),
};

const lists = {
  chosen: () => {
    const rows = many(chosen);
    return { rows, list: <ChosenList rows={rows} {...actions} />, word: 'حذف' };
  },
  suggested: () => {
    const rows = many(suggested);
    return {
      rows,
      list: <SuggestList rows={rows} total={rows.length} chosen={[]} {...actions} />,
      word: 'افزودن',
    };
  },
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const search = () => screen.queryByPlaceholderText('جستجوی نام، تخصص یا شهر');

test.each(Object.entries(lists))('whatever hides %s doctors can be seen, and taken back', (_, make) => {
  render(make().list);
  for (let step = 0; step < 40; step++) {
    const offered = screen.queryAllByRole('button', { selected: false }).filter(isChip);
    const field = search();
    if (below(3) === 0 && field) fireEvent.changeText(field, pick(['', 'راد', 'xyz']));
    else if (offered.length) fireEvent.press(pick(offered));
    const { rows, list, word } = make();
    screen.rerender(list);
    // long lists are drawn in steps
    for (let more = 0; more < 3; more++) act(() => jest.advanceTimersByTime(1));
    const shown = screen.queryAllByRole('button', { name: word }).length;
    if (shown === rows.length) continue;
    const isChosen = screen
      .queryAllByRole('button', { selected: true })
      .some((chip) => !/^.?همه/u.test(textOf(chip)));
    expect(isChosen || !!search()?.props.value).toBe(true);
  }
});

const doctor = (cid: number) => ({ ...chosen(cid), name: `دکتر ${cid}`, grade: 'A', change: null, why: [] });
const three = [1, 2, 3].map(doctor);

test.each([
  [
    'added',
    (out: number[]) => (
      <SuggestList
        rows={three.filter(({ cid }) => !out.includes(cid))}
        chosen={three.filter(({ cid }) => out.includes(cid))}
        total={3 - out.length}
        {...actions}
      />
    ),
    ['افزوده', 'افزودن'],
  ],
  [
    'taken out',
    (out: number[]) => <ChosenList rows={three.filter(({ cid }) => !out.includes(cid))} {...actions} />,
    ['حذف شد', 'حذف'],
  ],
])(
  'while one doctor after another is %s, nobody moves, and nobody can be tapped twice',
  (_, list, [done, word]) => {
    const acts = () =>
      screen.getAllByRole('button', { name: /^.?(حذف|افزود)/ }).map((one) => textOf(one).slice(-9));
    render(list([]));
    const gone: number[] = [];
    for (const next of [2, 1, 3]) {
      gone.push(next);
      screen.rerender(list(gone));
      const words = three.map(({ cid }) => (gone.includes(cid) ? done : word));
      expect(acts()).toEqual(words.map((text) => expect.stringMatching(new RegExp(`${text}$`))));
    }
    for (const button of screen.getAllByRole('button', { name: done })) expect(button).toBeDisabled();
  },
);

type Node = ReturnType<typeof screen.getByRole>;
const textOf = (node: Node | string): string =>
  typeof node === 'string' ? node : node.children.map((child) => textOf(child as Node | string)).join('');
const isChip = (node: Node) => !/^.?(حذف|افزودن|نمایش)/.test(textOf(node));
