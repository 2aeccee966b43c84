import type { MapView } from '@/services/map';
import { parseCoords } from './parseCoords';
import { closedPin, locatePin, movePin, openPin, sendPin } from './pinState';

test.each([
  ['35.7219, 51.3347', 35.7219, 51.3347],
  [' ۳۵٫۷۲۱۹، ۵۱٫۳۳۴۷ ', 35.7219, 51.3347],
  ['51.3347 35.7219', 35.7219, 51.3347],
  ['https://www.google.com/maps?q=35.7%2C51.4&hl=fa', 35.7, 51.4],
  ['https://maps.google.com/?ll=35.757500,51.409900&z=17', 35.7575, 51.4099],
  [
    'https://www.google.com/maps/dir/?api=1&destination=35.7575,+51.4099&travelmode=driving',
    35.7575,
    51.4099,
  ],
  ['https://www.google.com/maps/@35.7575,51.4099,17z?entry=ttu', 35.7575, 51.4099],
  [
    'https://www.google.com/maps/place/%D9%85%D9%87%D8%B1/@35.6,51.3,17z/data=!3m1!4b1!4m6!3m5!1s0x0:0x1!8m2!3d35.7!4d51.4!16s',
    35.7,
    51.4,
  ],
])('«%s» is a place', (text, lat, lng) => {
  expect(parseCoords(text)).toEqual({ lat, lng });
});

test.each([
  [' ', 'مختصات یا لینک نقشه را بنویسید.'],
  ['35.7, 51.4 https://Maps.App.Goo.gl/x1', 'لینک کوتاه'],
  ['0,0', 'مختصاتی در این متن پیدا نشد'],
  ['95, 51', 'مختصاتی در این متن پیدا نشد'],
  ['خیابان ۱۲، پلاک ۵', 'مختصاتی در این متن پیدا نشد'],
])('«%s» is none', (text, why) => {
  expect(() => parseCoords(text)).toThrow(why);
});

const city: MapView = { lat: 35.7, lng: 51.3, zoom: 11 };
const door: MapView = { lat: 35.75, lng: 51.41, zoom: 18 };
const phone = { lat: 35.8, lng: 51.5 };

test('a second opening begins at its own start, and the phone stays marked', () => {
  const first = locatePin(openPin(closedPin, city), phone, 1, openPin(closedPin, city));
  expect(first).toMatchObject({ me: phone, view: { ...phone, zoom: 18 }, goto: { ...phone, nonce: 1 } });
  expect(openPin(first, door)).toMatchObject({ me: phone, view: door, goto: null });
});

test('a late position is marked, and moves the map only if the user has not', () => {
  const asked = openPin(closedPin, city);
  const rested = movePin(asked, { ...city, lat: city.lat + 1e-5 }); // the map counts in pixels
  expect(locatePin(rested, phone, 2, asked).view).toMatchObject(phone);
  const moved = movePin(asked, door);
  expect(locatePin(moved, phone, 2, asked)).toEqual({ ...moved, me: phone });
  expect(locatePin(sendPin(asked, door, 1), phone, 2, asked).goto).toMatchObject({ nonce: 1 });
  const again = openPin(asked, city);
  expect(locatePin(again, phone, 2, asked)).toBe(again);
});
