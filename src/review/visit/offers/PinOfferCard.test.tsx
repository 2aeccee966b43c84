import { fireEvent, render, screen } from '@testing-library/react-native';
import { api } from '@/core/client';
import { freshServer, get, pass } from '@/core/reads/fakeServer.fixture';
import { exampleVisit } from '../example.fixture';
import { PinOfferCard } from './PinOfferCard';

jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);

beforeEach(freshServer);
afterEach(() => jest.useRealTimers());

test('who leaves the page while a position is being saved, and comes back, sends it no second time', async () => {
  const d = { v: exampleVisit, pin_offer: { title: 'محل', text: '', places: [], auto: true } };
  get.mockResolvedValue(d);
  const post = jest.spyOn(api, 'post').mockImplementation(async () => {
    await new Promise((done) => setTimeout(done, 3000));
    get.mockResolvedValue({ ...d, pin_offer: null });
    return { message: 'ثبت شد.' };
  });
  for (const _ of ['once', 'again']) {
    const { unmount } = render(<PinOfferCard d={d} />);
    fireEvent.press(screen.getByRole('button', { name: 'ثبت این موقعیت' }));
    await pass(1000);
    unmount();
  }
  await pass(10_000);
  expect(post).toHaveBeenCalledTimes(1);
});
