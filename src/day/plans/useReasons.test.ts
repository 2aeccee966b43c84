import { renderHook } from '@testing-library/react-native';
import { nextSession } from '@/core/client';
import { useReasons } from './useReasons';

const mockAsk = jest.fn();
jest.mock('@/core/prompts', () => ({ useReasonPrompt: () => ({ ask: mockAsk }) }));

const open = () => renderHook(useReasons);

/** What the field begins with. */
function textFor(of: string) {
  void open().result.current.askFor(of)('علت لغو');
  return mockAsk.mock.lastCall[2];
}

test('a reason that didn’t arrive is there again, also beside another one and after its page was left', async () => {
  const { result, unmount } = open();
  const { send } = result.current;
  const fail = () => Promise.reject(new Error('نشد'));
  for (const of of ['7', '8']) await expect(send(of, `علت ${of}`, fail)).rejects.toThrow('نشد');
  unmount();
  expect(textFor('7')).toBe('علت 7');
  await send('7', 'علت 7', async () => 'شد');
  expect(textFor('7')).toBeUndefined();
  expect(textFor('8')).toBe('علت 8');
  nextSession();
  expect(textFor('8')).toBeUndefined();
});
