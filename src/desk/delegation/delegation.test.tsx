import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { api } from '@/core/client';
import { parseJalali } from '@/core/dates';
import { ConfirmProvider } from '@/core/prompts';
import { freshServer, pass } from '@/core/reads/fakeServer.fixture';
import { daysText } from './daysText';
import { bodyOf, canSend, type DelegationForm, emptyForm, isMadeOf, problemOf } from './form';
import { NewDelegationSheet } from './NewDelegationSheet';

jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);

const TODAY = '2026-10-03';
const form = (part: Partial<DelegationForm>): DelegationForm => ({ ...emptyForm, delegate: '105', ...part });

test.each<[Partial<DelegationForm>, RegExp | undefined]>([
  [{}, undefined],
  [{ delegate: null }, /انتخاب کنید/],
  [{ wholeTeam: false }, /دست‌کم یک مدرپ/],
  // the only chosen rep is the delegate: nobody is left, and that isn't the whole team
  [{ wholeTeam: false, reps: ['105'] }, /دست‌کم یک مدرپ/],
  [{ start: '2026-10-09', end: '2026-10-08' }, /پیش از تاریخ شروع/],
  [{ end: '2026-10-02' }, /گذشته است/],
  [{ end: TODAY }, undefined],
])('the form %j', (part, problem) => {
  const text = problemOf(form(part), TODAY);
  if (problem) expect(text).toMatch(problem);
  else expect(text).toBeUndefined();
  expect(canSend(form(part), TODAY)).toBe(!problem);
});

test('the team’s dashboard goes with every task, in the order of the switches', () => {
  const filled = form({
    tasks: ['coaching', 'approvals'],
    wholeTeam: false,
    reps: ['105', '107'],
    note: ' مرخصی ',
  });
  expect(bodyOf(filled)).toEqual({
    delegate: '105',
    caps: ['team', 'coaching', 'approvals'],
    reps: ['107'],
    start: '',
    end: '',
    note: 'مرخصی',
  });
});

test.each([
  ['', null, null, true],
  ['', '2026-10-03T09:12:00', null, true],
  ['2026-10-05', '2026-10-05T00:00:00', '2026-10-09T23:59:59', true],
  ['2026-10-05', '2026-10-03', '2026-10-09', false],
  ['', '2026-10-05', null, false],
])('a delegation that begins on "%s" is known again from %s to %s: %s', (start, from, to, isKnown) => {
  const stored = { delegate_id: 105, start: from, end: to };
  expect(isMadeOf(stored, { delegate: '105', start, end: (to ?? '').slice(0, 10) }, TODAY)).toBe(isKnown);
});

test.each([
  [{ state: 'active', start: null, end: '2026-10-03' }, 'تا ۱۴۰۵/۰۷/۱۱ امروز آخرین روز'],
  [
    { state: 'active', start: '2026-09-23', end: '2026-10-04T23:00:00' },
    'از ۱۴۰۵/۰۷/۰۱ تا ۱۴۰۵/۰۷/۱۲ ۱ روز مانده',
  ],
  [
    { state: 'upcoming', start: '2026-10-04', end: null },
    'از ۱۴۰۵/۰۷/۱۲ بدون تاریخ پایان ۱ روز دیگر شروع می‌شود',
  ],
  [{ state: 'ended', start: null, end: '2026-10-01' }, 'تا ۱۴۰۵/۰۷/۰۹'],
])('%j', (of, text) => {
  const { span, left } = daysText({ id: 1, ...of }, TODAY);
  expect(`${span} ${left}`.trim()).toBe(text);
});

test('no day is sent that the fields don’t show, however it was typed or chosen', async () => {
  freshServer();
  jest.useFakeTimers({ now: new Date(`${TODAY}T09:00:00`) });
  const post = jest.spyOn(api, 'post').mockRejectedValue(new Error('نشد'));
  const page = { candidates: [{ id: 105, name: 'سارا احمدی' }], reps: [], made: [] };
  render(
    <ConfirmProvider>
      <NewDelegationSheet open onClose={() => {}} page={page} />
    </ConfirmProvider>,
  );
  await pass(500);
  fireEvent.press(screen.getByText('یک مدرپ ارشد، سرپرست یا مدیر دیگر'));
  await pass(500);
  fireEvent.press(screen.getByText('سارا احمدی'));
  await pass(500);

  const end = () => screen.getByLabelText('تا');
  const send = async () => {
    post.mockClear();
    fireEvent.press(screen.getByRole('button', { name: 'سپردن' }));
    await pass(500);
    return post.mock.calls.map(([, body]) => (body as { end: string }).end);
  };
  const shown = () => (end().props.value ? parseJalali(end().props.value) || null : '');
  for (const typed of ['۱۴۰۵/۰۷/۳۱', '۱۴۰۵/۰۷/۳۰', '', '1405/8/1']) {
    for (let length = 0; length <= typed.length; length++) {
      fireEvent.changeText(end(), typed.slice(0, length));
      await act(async () => {});
      const day = shown();
      expect(await send()).toEqual(day === null || (day && day < TODAY) ? [] : [day]);
      if (length % 4 !== 3) continue;
      fireEvent.press(screen.getByText(length % 8 === 3 ? 'یک هفته' : 'بدون پایان'));
      await pass(50);
      expect(shown()).toBe(length % 8 === 3 ? '2026-10-10' : '');
      expect(await send()).toEqual([shown()]);
    }
  }
  jest.useRealTimers();
});
