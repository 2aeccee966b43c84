import { busiestArea, orderRoute, type RouteStop } from './route';

const stop = (id: number, more: Partial<RouteStop>): RouteStop => ({
  id,
  name: '',
  lat: 35,
  lng: 51,
  state: 'planned',
  ctype: 'doctor',
  cid: id,
  ...more,
});
const order = (...stops: Partial<RouteStop>[]) =>
  orderRoute(stops.map((more, at) => stop(at + 1, more))).map(({ id, num, onLine }) => [id, num, onLine]);

test("the server's own order stands, also where a stop has no number", () => {
  expect(order({ line: true, n: 1 }, { line: false, n: null }, { line: true, n: 2 })).toEqual([
    [1, 1, true],
    [2, undefined, false],
    [3, 2, true],
  ]);
  expect(order({ time: '12:00', line: null }, { time: '09:00' })).toEqual([
    [1, undefined, false],
    [2, undefined, false],
  ]);
});

test('otherwise appointments come first, by their time', () => {
  expect(order({}, { time: '10:30' }, { time: null }, { time: '09:00' }, { time: '10:30' })).toEqual([
    [4, 1, true],
    [2, 2, true],
    [5, 3, true],
    [1, 4, true],
    [3, 5, true],
  ]);
});

test('the busiest area is the largest group around one point, the first of equal ones', () => {
  const around = (...lats: number[]) =>
    busiestArea(lats.map((lat) => ({ lat, lng: 51 }))).map(({ lat }) => lat);
  expect(around(35, 35.3, 35.6)).toEqual([35, 35.3, 35.6]);
  expect(around(35, 35.3, 35.8)).toEqual([35, 35.3]);
  expect(around()).toEqual([]);
});
