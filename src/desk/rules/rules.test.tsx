import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type Href, router, Stack } from 'expo-router';
import { renderRouter } from 'expo-router/testing-library';
import { Text } from 'react-native';
import { api } from '@/core/client';
import { ConfirmProvider } from '@/core/prompts';
import { freshServer, get, pass } from '@/core/reads/fakeServer.fixture';
import { ToastProvider } from '@/core/toast';
import type { AutoRule, AutoRulesData } from './AutoRule';
import { RuleRow } from './RuleRow';
import { RuleRows } from './RuleRows';
import { isChanged, numberError } from './ruleNumber';

jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);

const rule = (part: Partial<AutoRule>): AutoRule => ({
  key: 'distance',
  label: 'فاصله',
  group: 'visit',
  type: 'int',
  lo: 50,
  hi: 12000,
  value: 500,
  editable: true,
  ...part,
});

test.each<[typed: string, value: number | null, changed: boolean, error: RegExp | undefined]>([
  ['۱۲٬۰۰۰', 500, true, undefined],
  ['12,000', 12000, false, undefined],
  ['12.5', 500, true, /صحیح/],
  ['1e3', 500, true, /صحیح/],
  ['۱۲۰۰۱', 500, true, /بین ۵۰ و ۱۲٬۰۰۰/],
  ['', 500, true, /صحیح/],
  // nothing typed and nothing stored both count as 0
  ['', 0, false, /صحیح/],
  ['', null, false, /صحیح/],
])('"%s" in place of %s', (typed, value, changed, error) => {
  expect(isChanged(typed, rule({ value }))).toBe(changed);
  const text = numberError(typed, rule({ value }));
  if (error) expect(text).toMatch(error);
  else expect(text).toBeUndefined();
});

describe('a change', () => {
  const post = jest.spyOn(api, 'post');
  const put = jest.spyOn(api, 'put');
  const rules = [rule({}), rule({ key: 'samples', label: 'نمونه', type: 'bool', value: false })];
  const d: AutoRulesData = { target: { level: 'line', id: '1' }, groups: {}, rules, can_edit: true };

  beforeEach(async () => {
    freshServer();
    get.mockResolvedValue(d);
    post.mockReset().mockResolvedValue({ text: '' });
    put.mockReset().mockResolvedValue({ message: 'ذخیره شد.' });
    renderRouter({
      _layout: () => (
        <ToastProvider>
          <ConfirmProvider>
            <Stack />
          </ConfirmProvider>
        </ToastProvider>
      ),
      index: () => <Text>میز کار</Text>,
      rules: () => <RuleRows d={d} scope={{ scope: 'line', scope_id: '1' }} who="همه" rules={rules} />,
    });
    act(() => router.push('/rules' as Href));
    await pass(1000);
  });
  const written = () => put.mock.calls.map(([, body]) => (body as { value: unknown }).value);
  /** The question's own button: the field has one of the same name. */
  const agree = async () => {
    fireEvent.press(screen.getAllByRole('button', { name: 'ذخیره' }).at(-1) as never);
    await pass(1000);
  };

  test('of a number is saved once, however the field is left, and asks beside that of another rule', async () => {
    const field = screen.getByLabelText('فاصله');
    fireEvent.changeText(field, '۳۰۰');
    fireEvent(field, 'submitEditing');
    fireEvent(field, 'blur');
    fireEvent.press(screen.getByRole('switch', { name: 'خاموش' }));
    await pass(1000);
    expect(post).toHaveBeenCalledTimes(2);
    await agree();
    await agree();
    expect(written()).toEqual([300, true]);
  });

  test('that is refused leaves the stored number, and says why', async () => {
    post.mockRejectedValueOnce(new Error('آسان‌گیرتر است'));
    const field = screen.getByLabelText('فاصله');
    fireEvent.changeText(field, '۹۰۰');
    fireEvent(field, 'blur');
    await pass(1000);
    expect([screen.getByLabelText('فاصله').props.value, written()]).toEqual(['۵۰۰', []]);
  });

  test('of a number that a colleague has changed meanwhile asks nothing', async () => {
    get.mockResolvedValue({ ...d, rules: [rule({ value: 700 })] });
    fireEvent.changeText(screen.getByLabelText('فاصله'), '۹۰۰');
    fireEvent(screen.getByLabelText('فاصله'), 'blur');
    await pass(1000);
    screen.getByText(/^این مورد در این میان تغییر کرده است/);
    expect([screen.queryByText(/این مقدار برای/), written()]).toEqual([null, []]);
  });

  test('isn’t saved over what a colleague has written while the user was thinking', async () => {
    fireEvent.press(screen.getByRole('switch', { name: 'خاموش' }));
    await pass(1000);
    get.mockResolvedValue({ ...d, rules: [rule({ key: 'samples', value: true })] });
    await agree();
    screen.getByText(/^این مورد در این میان تغییر کرده است/);
    expect(written()).toEqual([]);
  });

  const leave = async () => {
    act(() => router.back());
    await pass(1000);
  };

  test('asks nothing over another page, and doesn’t keep who leaves waiting for its question', async () => {
    let tell = (_: unknown) => {};
    post.mockReturnValueOnce(new Promise((done) => (tell = done)));
    const field = screen.getByLabelText('فاصله');
    fireEvent.changeText(field, '۹۰۰');
    fireEvent(field, 'blur');
    await pass(100);
    await leave();
    screen.getByText(/ذخیره نشده است و از بین می‌رود/);
    tell({ text: '' });
    await pass(1000);
    fireEvent.press(screen.getByRole('button', { name: 'کنار گذاشتن' }));
    await pass(2000);
    screen.getByText('میز کار');
    expect([screen.queryByText(/این مقدار برای/), written()]).toEqual([null, []]);
  });

  test('that fails later is told wherever the user is by then', async () => {
    let refuse = (_: unknown) => {};
    put.mockReturnValueOnce(new Promise((_, fail) => (refuse = fail)));
    fireEvent.press(screen.getByRole('switch', { name: 'خاموش' }));
    await pass(1000);
    await agree();
    await leave();
    refuse(new Error('نشد'));
    await pass(1000);
    screen.getByText('نمونه: نشد');
  });
});

test('a rule that is locked from above shows its value, and no lock of its own', () => {
  const locked = { level: 'company', by: 'مهسا کیانی', at: '2026-10-03T10:00:00' };
  const r = rule({ editable: false, value_fa: '۵۰۰ متر', lockable: true, locked });
  render(
    <RuleRow r={r} edit onSave={async () => true} onLock={() => {}} error={undefined} busy={false} last />,
  );
  screen.getByText('قفل ادمین برای همه شرکت | مهسا کیانی | ۱۴۰۵/۰۷/۱۱؛ مدیران آن را تغییر نمی‌دهند.');
  screen.getByText('مقدار: ۵۰۰ متر');
  expect(screen.queryByRole('button')).toBeNull();
});
