import { ApiError } from '@/core/client';
import { rests } from './rests';

test('an entry rests after its second failure, and not for longer when the clock is put back', () => {
  jest.useFakeTimers({ now: new Date('2026-06-05T10:00:00') });
  const { blame, isResting } = rests();
  const failure = new ApiError(500, 'نشد');
  blame('a', failure);
  expect(isResting('a')).toBe(false);
  blame('a', failure);
  expect(isResting('a')).toBe(true);
  jest.setSystemTime(new Date('2026-05-05T10:00:00'));
  expect(isResting('a')).toBe(false);
});
