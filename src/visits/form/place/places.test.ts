import type { LocationProof } from '@/core/location';
import type { Place } from '@/customers/places';
import { exampleForm } from '@/visits/state/examples.fixture';
import { fixToSave, placeOf, shortAddress, visitDistance } from './places';

/** About so many metres to the north of the phone. */
const away = (m: number) => ({ lat: 35.7 + m / 111_190, lng: 51.4 });
const HERE = away(0);
const place = (id: number, m: number | null): Place => ({
  id,
  kind: 'office',
  label: `مطب ${id}`,
  located: m !== null,
  ...(m !== null && away(m)),
});

test('the visit’s place is the chosen one, else the nearest, else the first', () => {
  const places = [place(1, null), place(2, 120), place(3, 120), place(4, 500)];
  expect(placeOf(places, 4, HERE)?.id).toBe(4);
  expect(placeOf(places, 9, HERE)?.id).toBe(2);
  expect(placeOf(places, null, null)?.id).toBe(1);
  expect(placeOf([], null, HERE)).toBeNull();
});

test('doctors are judged by their places, all others by their own position as far as it can be trusted', () => {
  const geo = { ...away(400), approx_max: 500 };
  const doctor = exampleForm({ places: [place(1, null), place(2, 120)], geo });
  expect(visitDistance(doctor, place(2, 120), HERE)).toBe(120);
  expect(visitDistance(doctor, place(1, null), HERE)).toBeNull();
  const pharmacy = exampleForm({ c: { ctype: 'pharmacy', id: 4, title: 'داروخانه' }, geo });
  expect(visitDistance(pharmacy, null, HERE)).toBe(400);
  expect(visitDistance(pharmacy, null, away(-250))).toBeNull();
  expect(visitDistance({ ...pharmacy, geo: null }, null, HERE)).toBeNull();
});

test.each([
  ['proves the visit, and the last one doesn’t', 50, true, false, 'watched'],
  ['is too old', 61, true, false, 'last'],
  ['is no nearer than the last one', 50, true, true, 'last'],
  ['is far away', 50, false, false, 'last'],
])('the watched position %s', (_, minutes, watchedNear, lastNear, chosen) => {
  const now = Date.now();
  const fix = (at: number): LocationProof => ({ ...HERE, accuracy: 9, at, trust: 'device' });
  const [watched, last] = [fix(now - minutes * 60_000), fix(now)];
  const isNear = (one: LocationProof) => (one === watched ? watchedNear : lastNear);
  expect(fixToSave(watched, last, isNear, now)).toBe(chosen === 'watched' ? watched : last);
  expect(fixToSave(watched, null, isNear, now)).toBe(watched);
  expect(fixToSave(null, last, isNear, now)).toBe(last);
});

test('a long address ends after 48 signs', () => {
  expect(shortAddress(`  خیابان   ولیعصر ${'ب'.repeat(60)}`)).toMatch(/^خیابان ولیعصر ب+…$/);
  expect(shortAddress(null)).toBe('');
});
