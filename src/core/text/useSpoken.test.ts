import { renderHook } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { useSpokenAnswer } from './useSpoken';

test('a screen reader says the answer that was waited for, and none that stood there before', () => {
  const said = jest.spyOn(AccessibilityInfo, 'announceForAccessibility').mockReset();
  const { rerender } = renderHook(
    ({ waits, answer }: { waits: boolean; answer?: string }) => useSpokenAnswer(waits, answer),
    { initialProps: { waits: false, answer: 'دیروز' } },
  );
  rerender({ waits: true });
  expect(said).not.toHaveBeenCalled();
  rerender({ waits: false, answer: 'امروز' });
  rerender({ waits: false, answer: 'امروز' });
  expect(said.mock.calls).toEqual([['امروز']]);
});
