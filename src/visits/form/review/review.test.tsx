import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { useReducer } from 'react';
import { freshServer, get } from '@/core/reads/fakeServer.fixture';
import { reducer, type VisitFormAction, type VisitFormData, type VisitFormState } from '@/visits/state';
import { exampleForm, exampleResult, exampleVisit } from '@/visits/state/examples.fixture';
import { ReviewAlerts } from './ReviewAlerts';
import { ReviewCard } from './ReviewCard';

beforeEach(() => {
  freshServer();
  get.mockResolvedValue({ labels: { objection_cat: { price: 'گران' } } });
});
afterEach(() => jest.useRealTimers());

let dispatch: (action: VisitFormAction) => void;
let now: VisitFormState;

function Review({ start, data }: { start: VisitFormState; data: VisitFormData }) {
  const [s, change] = useReducer(reducer, start);
  dispatch = change;
  now = s;
  const f = { s, dispatch, data, showReview: () => dispatch({ type: 'set', patch: { reviewOpen: true } }) };
  return (
    <>
      <ReviewAlerts f={f} />
      <ReviewCard f={f} />
    </>
  );
}

function show(id = 'doctor:17', data = exampleForm()) {
  render(<Review start={exampleVisit(id)} data={data} />);
}
const tell = (...actions: VisitFormAction[]) =>
  act(() => {
    for (const action of actions) dispatch(action);
  });
const find = (more: Parameters<typeof exampleResult>[0] = {}) =>
  tell({ type: 'analyzeStart' }, { type: 'analyzed', seconds: 3, r: exampleResult(more) });
const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));

const TITLES = [
  'محصولات معرفی‌شده',
  'پیام‌های ارائه‌شده',
  'اعتراض‌ها',
  'واکنش پزشک',
  'اطلاعات بازار (MI)',
  'پیگیری‌ها',
  'خلاصه',
];
const openParts = () =>
  screen
    .queryAllByRole('button', { expanded: true })
    .flatMap((head) => TITLES.filter((title) => within(head).queryByText(title)));

test('by hand all is open; after an analysis what needs the rep is, and only the rep closes it', () => {
  show();
  expect(openParts()).toEqual([]);
  press('تکمیل دستی');
  expect(openParts()).toEqual(TITLES);

  find({ products: ['وکسترال'], messages_delivered: ['وکسترال: اثربخشی'] });
  expect(openParts()).toEqual(['پیام‌های ارائه‌شده', 'واکنش پزشک']);
  tell({ type: 'setReaction', p: 'وکسترال', r: 'مثبت' }, { type: 'addMI', topic: 'قیمت رقیب' });
  expect(openParts()).toEqual(['پیام‌های ارائه‌شده', 'واکنش پزشک', 'اطلاعات بازار (MI)']);
  press(/^واکنش پزشک/);
  expect(openParts()).not.toContain('واکنش پزشک');
});

test('a pharmacy has no reaction', () => {
  show('pharmacy:4', exampleForm({ c: { ctype: 'pharmacy', id: 4, title: 'داروخانه' } }));
  find();
  expect(openParts()).toEqual(['محصولات معرفی‌شده']);
  press(/^بررسی گزارش/);
  expect(screen.queryByText(/واکنش/)).toBeNull();
});

test('a later reading is offered beside the rep’s own, once', () => {
  show();
  tell({ type: 'set', patch: { summary: 'نوشته من' } });
  find({ products: ['وکسترال'], reaction: 'مثبت', summary: 'تازه' });
  expect(openParts()).toEqual(['خلاصه']);
  press('جایگزین شود');
  expect(now.summary).toBe('تازه');
  expect(screen.queryByText(/پیشنهاد تازه/)).toBeNull();
});

test('an event needs a type before it can be asked for; grades are listed by product', () => {
  show();
  find({
    products: ['وکسترال'],
    group_types: ['وبینار'],
    proposals: {
      events: [{ title: 'همایش', type: null, audience: 'پزشکان' }],
      stated_ranks: [
        { product: 'وکسترال', rank: 'A+', kivos: '' },
        { product: 'لیپوما', rank: 'B', kivos: 'C' },
      ],
    },
  });
  screen.getByRole('switch', { name: /وکسترال: گرید فعلی ثبت نشده، .*؛ لیپوما: گرید فعلی C، طبق گزارش B$/ });
  fireEvent.press(screen.getByRole('switch', { name: '👥 درخواست رویداد: همایش | پزشکان' }));
  expect(now.eventReqs).toEqual([]);
  press(/وبینار/);
  screen.getByRole('switch', { name: '👥 درخواست وبینار: همایش | پزشکان', checked: true });
});

test('a product that isn’t on offer can be taken back', () => {
  show('doctor:17', exampleForm({ line_n: 1 }));
  find({ products: ['درمالیا', 'وکسترال'] });
  press(/^محصولات معرفی/);
  screen.getByRole('button', { name: 'محصولات دیگر ۱' });
  press('درمالیا');
  expect(now.products).toEqual(['وکسترال']);
});
