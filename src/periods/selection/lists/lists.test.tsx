import { fireEvent, render, screen } from '@testing-library/react-native';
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
    return { rows, list: <ChosenList rows={rows} {...actions} />, act: 'حذف' };
  },
  suggested: () => {
    const rows = many(suggested);
    return {
      rows,
      list: <SuggestList rows={rows} total={rows.length} listEmpty={false} {...actions} />,
      act: 'افزودن',
    };
  },
};

const search = () => screen.queryByPlaceholderText('جستجوی نام، تخصص یا شهر');

test.each(Object.entries(lists))('whatever hides %s doctors can be seen, and taken back', (_, make) => {
  render(make().list);
  for (let step = 0; step < 40; step++) {
    const offered = screen.queryAllByRole('button', { selected: false }).filter(isChip);
    const field = search();
    if (below(3) === 0 && field) fireEvent.changeText(field, pick(['', 'راد', 'xyz']));
    else if (offered.length) fireEvent.press(pick(offered));
    const { rows, list, act } = make();
    screen.rerender(list);
    const shown = screen.queryAllByRole('button', { name: act }).length;
    if (shown === rows.length) continue;
    const isChosen = screen
      .queryAllByRole('button', { selected: true })
      .some((chip) => !textOf(chip).startsWith('همه'));
    expect(isChosen || !!search()?.props.value).toBe(true);
  }
});

type Node = ReturnType<typeof screen.getByRole>;
const textOf = (node: Node | string): string =>
  typeof node === 'string' ? node : node.children.map((child) => textOf(child as Node | string)).join('');
const isChip = (node: Node) => !/^.?(حذف|افزودن|نمایش)/.test(textOf(node));
