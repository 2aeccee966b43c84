import { fireEvent, render, screen } from '@testing-library/react-native';
import { I18nManager } from 'react-native';
import { LineChart } from './LineChart';

const labels = ['شنبه', 'یکشنبه', 'دوشنبه'];
const chart = (days: string[]) => (
  <LineChart labels={days} series={[{ name: 'ویزیت', values: [4, null, 6] }]} accessibilityLabel="روند" />
);

/** Every box that measures itself gets the same width. */
const layOut = () => {
  for (const box of screen.UNSAFE_root.findAll(
    ({ type, props }) => typeof type === 'string' && props.onLayout,
  ))
    fireEvent(box, 'layout', { nativeEvent: { layout: { width: 316 } } });
};

function draw(isRTL = true) {
  jest.replaceProperty(I18nManager, 'isRTL', isRTL);
  render(chart(labels));
  layOut();
  layOut();
}

const surface = () => screen.getByRole('slider');
const told = () => surface().props.accessibilityValue?.text;

function tap(locationX: number) {
  fireEvent(surface(), 'pressIn', { nativeEvent: { locationX } });
  fireEvent(surface(), 'press', { nativeEvent: {} });
}

afterEach(() => jest.restoreAllMocks());

test('the vector library waits for a line chart', () => {
  const load = jest.fn(() => ({}));
  jest.isolateModules(() => {
    jest.doMock('react-native-svg', load);
    require('./index');
  });
  jest.dontMock('react-native-svg');
  expect(load).not.toHaveBeenCalled();
});

test('a tap tells the values of the point under it, a second tap clears', () => {
  draw();
  expect(told()).toBeUndefined();
  tap(300);
  expect(told()).toBe('شنبه: ویزیت ۴');
  tap(150);
  expect(told()).toBe('یکشنبه: ویزیت —');
  tap(170);
  expect(told()).toBeUndefined();
});

test('from left to right the first point is at the left', () => {
  draw(false);
  tap(10);
  expect(told()).toBe('شنبه: ویزیت ۴');
});

test('a screen reader steps from the latest point to earlier ones', () => {
  draw();
  const step = (actionName: string) =>
    fireEvent(surface(), 'accessibilityAction', { nativeEvent: { actionName } });
  step('decrement');
  expect(told()).toBe('دوشنبه: ویزیت ۶');
  step('decrement');
  expect(told()).toBe('یکشنبه: ویزیت —');
  step('increment');
  step('increment');
  expect(told()).toBe('دوشنبه: ویزیت ۶');
});

test('a point past the end of new data is not selected', () => {
  draw();
  tap(10);
  expect(told()).toBe('دوشنبه: ویزیت ۶');
  screen.rerender(chart(labels.slice(0, 2)));
  expect(told()).toBeUndefined();
});
