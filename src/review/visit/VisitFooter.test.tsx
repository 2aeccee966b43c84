import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import type { EvalFormHandle } from '@/evaluation/filling';
import { exampleVisit } from './example.fixture';
import { VisitFooter } from './VisitFooter';

const keyboard = (event: 'keyboardDidShow' | 'keyboardDidHide') =>
  act(async () => void DeviceEventEmitter.emit(event, {}));

test('who evaluates a visit can decide about it too, but not while the keyboard leaves room for one only', async () => {
  const score = { total: 80, level: 'خوب', scored: 1, count: 1, missing: [] };
  const evaluation = { score, levels: [], save: null } as unknown as EvalFormHandle;
  const d = { v: { ...exampleVisit, review: 'pending' as const } };
  render(<VisitFooter decides d={d} evaluation={evaluation} />);
  const isThere = (name: string) => screen.queryByRole('button', { name }) !== null;
  const both = () => [isThere('ثبت نهایی'), isThere('رد')];
  expect(both()).toEqual([true, true]);
  await keyboard('keyboardDidShow');
  expect(both()).toEqual([true, false]);
  await keyboard('keyboardDidHide');
  // the reason is typed there as well
  fireEvent.press(screen.getByRole('button', { name: 'رد' }));
  await keyboard('keyboardDidShow');
  expect([isThere('ثبت رد'), isThere('ثبت نهایی')]).toEqual([true, false]);
});
