import { NavigationContext } from 'expo-router/react-navigation';
import { createContext, use, useLayoutEffect, useReducer, useRef } from 'react';

/** Whether a part stands in a window of its own, such as a sheet, whatever page lies in front beneath it. */
export const OverPages = createContext(false);

const isPromise = (value: unknown): value is PromiseLike<unknown> =>
  typeof (value as PromiseLike<unknown> | undefined)?.then === 'function';

/**
 * Lets one press through until what it changed has been drawn: a second tap can be handled before that. Where
 * the press gives a promise, the next one waits until that has settled, or until another action stands under
 * the thumb, as `action` tells it. A press on a page that has been left does nothing.
 */
export function usePress<Event extends unknown[]>(
  press: ((...event: Event) => unknown) | null | undefined,
  action?: string,
): (...event: Event) => void {
  const page = use(NavigationContext);
  const over = use(OverPages);
  const held = useRef<unknown>(undefined);
  const [presses, count] = useReducer((before: number) => before + 1, 0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the drawing after a press is what it waits for
  useLayoutEffect(() => {
    if (held.current === true) held.current = undefined;
  }, [presses]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: "stop" in the place of "start" is free at once
  useLayoutEffect(() => {
    held.current = undefined;
  }, [action]);

  return (...event) => {
    if (!press || held.current || (page && !over && !page.isFocused())) return;
    held.current = true;
    count();
    const work = press(...event);
    if (!isPromise(work)) return;
    held.current = work;
    void Promise.resolve(work).finally(() => {
      if (held.current === work) held.current = undefined;
    });
  };
}
