import {
  areaPath,
  linePath,
  lineTicks,
  mainPaths,
  mirrored,
  nearestPoint,
  placeIn,
  shownLabels,
} from './lineGeometry';

// 5 points, 100 apart; 10 on the scale is 10 high
const place = placeIn(5, 416, 109, 10);

test('points stand inside the plot, from the start edge and from the baseline', () => {
  expect([place.x(0), place.x(4)]).toEqual([8, 408]);
  expect([place.y(0), place.y(10)]).toEqual([108, 8]);
  expect(placeIn(1, 300, 100, 1).x(0)).toBe(150);
});

test('in a right-to-left layout the first point is drawn at the right', () => {
  expect(linePath([0, 10], 0, 1, mirrored(place, 416))).toBe('M408.0 108.0L308.0 8.0');
});

test('the line and its area break where a value is missing', () => {
  const values = [10, 5, null, 5, undefined];
  expect(linePath(values, 0, 4, place)).toBe('M8.0 8.0L108.0 58.0M308.0 58.0');
  expect(areaPath(values, 5, place)).toBe('M8.0 8.0L108.0 58.0L108.0 108.0L8.0 108.0Z');
});

test('the stretch into a running period is drawn apart, if it has both ends', () => {
  expect(mainPaths([10, 10, 5], 3, 2, place)).toEqual({
    line: 'M8.0 8.0L108.0 8.0M208.0 58.0',
    running: 'M108.0 8.0L208.0 58.0',
  });
  expect(mainPaths([10, null, 5], 3, 2, place).running).toBeUndefined();
  expect(mainPaths([10, 10, 5], 3, undefined, place)).toEqual({ line: 'M8.0 8.0L108.0 8.0L208.0 58.0' });
});

test('the scale reaches the target and values past the last label', () => {
  const series = [
    { name: '', values: [1, null, 90] },
    { name: '', values: [Number.NaN, 3], muted: true },
  ];
  expect(lineTicks(series, 120, 170)).toEqual([0, 50, 100, 150]);
  expect(lineTicks(series, 120, 200)).toEqual([0, 25, 50, 75, 100, 125]);
  expect(lineTicks(series, null, 170).at(-1)).toBe(100);
});

test('a tap belongs to the nearest point', () => {
  const tapped = (x: number) => nearestPoint(5, 416, x / 416);
  expect([0, 57, 59, 357, 359, 416].map(tapped)).toEqual([0, 0, 1, 3, 4, 4]);
  expect(nearestPoint(1, 300, 0.9)).toBe(0);
});

test('labels that do not all fit are thinned out evenly', () => {
  expect(shownLabels(30, 300, 49.2)).toEqual([0, 7, 15, 22, 29]);
  expect(shownLabels(3, 300, 49.2)).toEqual([0, 1, 2]);
  expect(shownLabels(30, 40, 110)).toEqual([0, 29]);
  expect(shownLabels(0, 300, 44)).toEqual([]);
});
