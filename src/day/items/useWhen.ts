import { useState } from 'react';

export interface When {
  day: string;
  /** "HH:MM", or empty for none. */
  time: string;
  /** The user has chosen the time, or that there is none. */
  isTimeChosen: boolean;
  setDay: (day: string) => void;
  setTime: (time: string) => void;
}

interface Choice {
  of: string;
  day?: string;
  time?: string;
}

/**
 * The day and time in an item's sheet. What the user hasn't touched follows the item, which somebody else may have
 * changed since; a choice holds until the item has another day or time, or the day can't be chosen any more.
 */
export function useWhen(
  item: { date: string; time?: string | null },
  moveDays: readonly string[],
  usualDay: string,
): When {
  const of = `${item.date} ${item.time ?? ''}`;
  const [last, setLast] = useState<Choice>({ of });
  const choice = last.of === of ? last : { of };
  return {
    day: choice.day !== undefined && moveDays.includes(choice.day) ? choice.day : usualDay,
    time: choice.time ?? item.time ?? '',
    isTimeChosen: choice.time !== undefined,
    setDay: (day) => setLast({ ...choice, day }),
    setTime: (time) => setLast({ ...choice, time }),
  };
}
