import { tipPlace } from './tipPlace';

test('a tip stands beside its point, on the side with room', () => {
  expect([50, 250, 100].map((at) => tipPlace(at, 300).start)).toEqual([64, 40, 0]);
});

test('a centred tip stays inside the chart and is never wider than it', () => {
  expect([20, 300, 590].map((at) => tipPlace(at, 600, 220, true).start)).toEqual([0, 190, 380]);
  expect(tipPlace(20, 150, 220, true)).toEqual({ width: 150, start: 0 });
});
