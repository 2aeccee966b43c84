import { useState } from 'react';
import { jdate } from '@/core/format';

/**
 * The text in a date box. It stays as typed while it stands for the form's day, and follows the form when that
 * holds another one. `meaning` gives the day that a text stands for, "" for none, null when it stands for nothing.
 * Without a day it begins as `unread`.
 */
export function useDateText(
  value: string,
  meaning: (text: string) => string | null,
  unread = '',
): [string, (text: string) => void] {
  const [text, setText] = useState(() => jdate(value) || unread);
  const [seen, setSeen] = useState(value);
  if (value !== seen) {
    setSeen(value);
    if (meaning(text) !== value) setText(jdate(value));
  }
  return [text, setText];
}
