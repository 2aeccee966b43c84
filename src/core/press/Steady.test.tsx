import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Pressable } from 'react-native';
import { Steady, SteadyCards } from './Steady';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const decide = jest.fn();

const cards = (keys: string[], list = 'visit') => (
  <SteadyCards list={list} keys={keys}>
    {keys.map((key) => (
      <Steady key={key}>
        <Pressable role="button" aria-label={key} onPress={() => decide(key)} />
      </Steady>
    ))}
  </SteadyCards>
);
const tap = (key: string) => {
  fireEvent.press(screen.getByRole('button', { name: key }));
  return decide.mock.calls.splice(0).length === 1;
};

test('the card that slides under a tapping thumb isn’t decided with the one before it', () => {
  render(cards(['a', 'b', 'c']));
  expect(tap('a')).toBe(true);
  for (const now of [
    ['b', 'c'],
    ['c', 'b'],
    ['new', 'c', 'b'],
  ]) {
    screen.rerender(cards(now));
    expect(tap('b')).toBe(false);
    act(() => jest.advanceTimersByTime(500));
    expect(tap('b')).toBe(true);
  }
});

test('new cards, and those of another list, can be used at once', () => {
  render(cards([]));
  screen.rerender(cards(['a', 'b']));
  expect(tap('a')).toBe(true);
  screen.rerender(cards(['a', 'b', 'c']));
  expect(tap('c')).toBe(true);
  screen.rerender(cards(['x'], 'request'));
  expect(tap('x')).toBe(true);
});
