import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Button } from '@/core/controls';
import { getCheckinProof, type LocationProof } from '@/core/location';
import type { Customer } from '../Customer';
import { exampleDoctor } from '../example.fixture';
import type { Place } from '../Place';
import type { PinPickerProps } from '../pin';
import { isLogged } from './isLogged';
import { PlaceSheet } from './PlaceSheet';
import { placeLocated } from './place';
import { mapStart, newPlaceForm, type PlaceForm, type PlaceStart, viewPlaceForm } from './placeForm';
import { scheduleOf } from './scheduleOf';

jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);
jest.mock('@/core/location', () => ({
  ...jest.requireActual('@/core/location'),
  getCheckinProof: jest.fn(),
}));
jest.mock('../pin', () => ({ PinPicker: mockPinPicker }));

function mockPinPicker({ open, onPick }: PinPickerProps) {
  return open && <Button title="نقطه" onPress={() => onPick({ lat: 35.8, lng: 51.5 })} />;
}

afterEach(() => jest.useRealTimers());

const office: Place = { id: 1, kind: 'office', label: 'مطب', located: true, lat: 35.7, lng: 51.4 };
const clinic: Place = { id: 2, kind: 'clinic', label: 'کلینیک شفا', located: false };
const fix: LocationProof = { lat: 35.701, lng: 51.4, accuracy: 100, at: 0, trust: 'device' };
const center = { id: 'center:3', label: 'بیمارستان مهر' };

const doctor = exampleDoctor({ places: [office, clinic], place_auto: true });
const view = (customer: Customer, start: PlaceStart, typed: Partial<PlaceForm> = {}) =>
  viewPlaceForm(customer, { ...newPlaceForm(customer, start, 'office'), ...typed });

test.each<[string, PlaceStart, Partial<PlaceForm>, object]>([
  ['nothing yet', 1, {}, { isEmpty: true, isAtOnce: false }],
  ['the first position of a place', 2, { fix }, { isEmpty: false, isAtOnce: true, distance: null }],
  ['another position', 1, { fix }, { isAtOnce: false, distance: 111, isTooCoarse: false }],
  ['a coarse one', 1, { fix: { ...fix, accuracy: 101 } }, { isTooCoarse: true }],
  ['one of unknown accuracy', 1, { fix: { ...fix, accuracy: null } }, { isTooCoarse: false }],
  ['the stored address, with a blank', 1, { address: 'ونک، پلاک ۱۲ ' }, { isEmpty: true }],
  ['only the city of a new place', 'new', { city: 'کرج' }, { isEmpty: true }],
  ['the address of a new place', 'new', { address: 'ونک' }, { isEmpty: false, isAtOnce: false }],
  ['the centre of a clinic', 2, { center }, { isEmpty: false, isAtOnce: true, hasCenter: true }],
  ['the same with another address', 2, { center, address: 'تجریش' }, { isAtOnce: false }],
  ['a centre for an office', 1, { center }, { isEmpty: true, hasCenter: false }],
])('%s', (_, start, typed, expected) => {
  expect(view(doctor, start, typed)).toMatchObject(expected);
});

test('what was meant for a place that somebody removes meanwhile goes to no other', () => {
  const form = { ...newPlaceForm(doctor, 2, 'office'), address: 'تجریش' };
  const { place, body } = viewPlaceForm(exampleDoctor({ places: [office] }), form);
  expect([place, body.place_id]).toEqual([undefined, 2]);
});

test('a place without a position has one to compare with where the doctor has', () => {
  const known = exampleDoctor({ places: [clinic], place_auto: true }, { lat: 35.7, lng: 51.4 });
  expect(view(known, 2, { fix })).toMatchObject({ isAtOnce: false, distance: 111 });
  const guessed = exampleDoctor({ places: [clinic] }, { lat: 35.7, lng: 51.4, geo: 'city' });
  const form = newPlaceForm(guessed, 2, 'office');
  expect(viewPlaceForm(guessed, form).from).toBeNull();
  expect(mapStart(guessed, form, viewPlaceForm(guessed, form))).toEqual({ lat: 35.7, lng: 51.4, zoom: 13 });
});

test('what is sent holds the changes alone', () => {
  const nothing = { lat: null, lng: null, accuracy: null, picked: false, address: '', city: '', note: '' };
  const hospital = { kind: 'hospital', center, address: 'ونک', name: ' امام ' } as const;
  expect(view(doctor, 'new', hospital).body).toEqual({
    ...nothing,
    place_id: null,
    new_kind: 'hospital',
    new_tag: 'امام',
    center_id: 3,
  });
  // somebody else corrected the address while the sheet was open
  const later = { ...doctor, places: [{ ...office, address: 'تجریش' }] };
  const form = { ...newPlaceForm(doctor, 1, 'office'), point: { lat: 1, lng: 2 }, city: ' کرج ' };
  expect(viewPlaceForm(later, form).body).toEqual({
    ...nothing,
    lat: 1,
    lng: 2,
    picked: true,
    city: 'کرج',
    place_id: 1,
    new_kind: null,
    new_tag: '',
    center_id: null,
  });
});

test.each<[string, object, boolean]>([
  ['as it was sent', { lat: 35.701, address: 'تجریش پلاک ۸' }, true],
  [
    'with a rounded position, and the city that it had',
    { lat: 35.70101, address: 'تجریش پلاک ۸', city: 'تهران' },
    true,
  ],
  ['a colleague’s position', { lat: 35.8, address: 'تجریش پلاک ۸' }, false],
  ['a new place', { lat: 35.701, address: 'تجریش پلاک ۸', new_kind: 'office' }, false],
])('the history tells whether a correction has arrived: %s', (_, row, isThere) => {
  const { body } = view(doctor, 1, { fix, address: 'تجریش پلاک ۸' });
  expect(isLogged({ id: 1, created_at: '2026-05-02', status: 'open', ...row }, body)).toBe(isThere);
});

test('the sheet opens at a place that there is', () => {
  const chosen = (start: PlaceStart, places: Place[], ctype: Customer['c']['ctype'] = 'doctor') =>
    newPlaceForm(exampleDoctor({ places }, { ctype }), start, 'office').chosen;
  expect(chosen(2, [office, clinic])).toBe(2);
  expect(chosen(9, [office, clinic])).toBe(1);
  expect(chosen('new', [office])).toBe('new');
  expect(chosen(0, [])).toBe('new');
  expect(chosen(0, [], 'pharmacy')).toBeNull();
});

test('a position that comes late replaces no point of the map, and reaches no other opening', async () => {
  jest.useFakeTimers();
  let found: (proof: LocationProof) => void = () => {};
  jest.mocked(getCheckinProof).mockImplementation(
    () =>
      new Promise((resolve) => {
        found = resolve;
      }),
  );
  const sheet = (open: boolean) => (
    <PlaceSheet
      open={open}
      onClose={() => {}}
      d={doctor}
      mayChange
      direct={false}
      start={1}
      onTyped={() => {}}
    />
  );
  const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
  const arrive = () => act(async () => found(fix));
  render(sheet(true));

  press('موقعیت فعلی من');
  press('انتخاب روی نقشه');
  press('نقطه');
  await arrive();
  screen.getByText(/^نقطه انتخاب‌شده روی نقشه/);

  press('موقعیت فعلی من');
  await arrive();
  screen.getByText(/^موقعیت گوشی، دقت حدود ۱۰۰ متر/);

  press('گرفتن دوباره');
  screen.rerender(sheet(false));
  screen.rerender(sheet(true));
  await arrive();
  screen.getByText(/^در محل هستید/);
});

test.each([
  [{ lat: 35.7, lng: 51.4 }, true],
  [{ lat: 35.7, lng: 51.4, geo: 'city' }, false],
  [{ lat: 35.7, lng: 51.4, located: false }, false],
  [{ located: true }, true],
  [{ lat: 0, lng: 0 }, false],
])('whether the position of %j counts', (place, counts) => {
  expect(placeLocated(place)).toBe(counts);
});

test('office hours come as a list or as its text', () => {
  const hours: [string, number, number][] = [['monday', 960, 1200]];
  expect(scheduleOf({ schedule: hours })).toEqual(hours);
  expect(scheduleOf({ schedule: JSON.stringify(hours) })).toEqual(hours);
  for (const schedule of ['شنبه‌ها', '{}', null]) expect(scheduleOf({ schedule })).toEqual([]);
});
