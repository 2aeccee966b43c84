import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Button } from '@/core/controls';
import { ToastProvider } from '@/core/toast';
import { openAddress } from '@/platform/open';
import { MapAppsProvider, type MapPlace, useOpenInMaps } from '.';

jest.mock('@/platform/open', () => ({ openAddress: jest.fn() }));
jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);

const clinic: MapPlace = { lat: 35.7, lng: 51.4, label: 'مطب' };
const GEO = 'geo:35.7,51.4?q=35.7,51.4';

/** The addresses that no app on this phone takes. */
let untaken: RegExp;

function Screen({ place }: { place: MapPlace }) {
  const openInMaps = useOpenInMaps();
  return <Button title="map" onPress={() => openInMaps(place)} />;
}

/** Presses, and lets the sheet slide. */
async function press(name: string | RegExp) {
  await act(async () => {
    fireEvent.press(screen.getByText(name));
    await jest.advanceTimersByTimeAsync(1000);
  });
}

async function open(place: MapPlace) {
  render(
    <ToastProvider>
      <MapAppsProvider>
        <Screen place={place} />
      </MapAppsProvider>
    </ToastProvider>,
  );
  await press('map');
}

const opened = () => jest.mocked(openAddress).mock.calls.map(([address]) => address);

beforeEach(() => {
  jest.useFakeTimers();
  untaken = /^geo:/;
  jest
    .mocked(openAddress)
    .mockReset()
    .mockImplementation(async (address) => {
      if (untaken.test(address)) throw new Error('no app');
    });
});

afterEach(() => jest.useRealTimers());

test("the phone's own map app opens the place", async () => {
  untaken = /^$/;
  await open(clinic);
  expect(opened()).toEqual([`${GEO}(${encodeURIComponent('مطب')})`]);
  expect(screen.queryByText('مسیریابی با…')).toBeNull();
});

test.each([
  [/نشان/, '/?lat=35.7&lng=51.4'],
  [/بلد/, '/location?latitude=35.7&longitude=51.4&zoom=16'],
  [/گوگل/, '/maps/search/?api=1&query=35.7,51.4'],
  [/ویز/, '/ul?ll=35.7,51.4&navigate=yes'],
])('without one, %s opens it on the web', async (name, link) => {
  await open(clinic);
  screen.getByText('مطب');
  await press(name);
  const address = new URL(opened().at(-1) ?? '');
  expect(address.protocol).toBe('https:');
  expect(address.pathname + address.search).toBe(link);
});

test('when nothing opens it at all, the user is told', async () => {
  await open({ ...clinic, label: '' });
  await press('سایر برنامه‌ها');
  expect(opened()).toEqual([GEO, GEO]);
  screen.getByText('برنامه نقشه‌ای برای باز کردن این مکان پیدا نشد.');
});
