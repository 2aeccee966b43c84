import type { DayMapLayers } from './DayMapData';
import { mapHeight, unplacedNote } from './layers';
import { distanceText } from './side/distanceText';
import { routeNote } from './side/routeNote';

test.each([
  [950, '۹۵۰ متر'],
  [999.6, '۱٫۰ کیلومتر'],
  [1240, '۱٫۲ کیلومتر'],
])('%d m is %s', (dist, text) => expect(distanceText(dist)).toBe(text));

test.each([
  [1, null, true, null],
  [2, null, true, /ترتیب روز/],
  [2, undefined, false, /^مدرپ هنوز/],
  [4, 'fixed', false, /^خط فقط/],
  [4, 'ordered', true, null],
])('the note of %d stops in the order %s (own: %s) is %s', (stops, mode, isRep, note) => {
  const text = routeNote(stops, mode, isRep);
  if (note) expect(text).toMatch(note);
  else expect(text).toBeNull();
});

test('names only what is missing on the map', () => {
  const noteOf = (doctors_unplaced: number | null, route_unplaced?: number) =>
    unplacedNote({ doctors_unplaced, route_unplaced } as DayMapLayers);
  expect(noteOf(0)).toBe('');
  expect(noteOf(null, 2)).toBe('۲ برنامه این روز موقعیت ندارد و در مسیر نیامده');
  expect(noteOf(3, 2)).toMatch(/^۳ پزشک دیگر .* نیست؛ ۲ برنامه/);
});

test('the map leaves room for what stands around it', () => {
  expect([mapHeight(800, true), mapHeight(800, false), mapHeight(500, true), mapHeight(500, false)]).toEqual([
    570, 440, 420, 320,
  ]);
});
