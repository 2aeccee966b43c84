import { fireEvent, render, screen } from '@testing-library/react-native';
import { api } from '@/core/client';
import { freshServer, pass } from '@/core/reads/fakeServer.fixture';
import type { AnalysisOffer } from '@/review/AnalysisOffer';
import { AnalysisCard } from './AnalysisCard';

beforeEach(freshServer);
afterEach(() => jest.useRealTimers());

test('an offer that came without its empty lists is confirmed as it was seen', async () => {
  const post = jest.spyOn(api, 'post').mockReturnValue(new Promise(() => {}));
  const offer = { followups: [{ action: 'ارسال مقاله' }], products: null };
  const a = { status: 'ready', status_fa: 'آماده', can_act: true, offer } as unknown as AnalysisOffer;
  render(<AnalysisCard vid={7} a={a} check={async () => {}} />);
  const followup = screen.getByRole('switch', { name: /ارسال مقاله/ });
  fireEvent.press(screen.getByRole('button', { name: 'تأیید' }));
  await pass(1);
  // switched now, it wouldn't go along
  fireEvent.press(followup);
  expect(followup).toBeChecked();
  expect(post).toHaveBeenCalledWith(
    '/visits/7/analysis/confirm',
    expect.objectContaining({ followups: [{ action: 'ارسال مقاله', due_days: 7 }] }),
  );
});
