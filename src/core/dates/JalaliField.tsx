import { useEffect, useEffectEvent, useState } from 'react';
import { Field } from '@/core/controls';
import { dateKeyboard } from './dateKeyboard';
import { parseJalali } from './parseJalali';
import { useDateText } from './useDateText';

export interface JalaliFieldProps {
  label?: string;
  /** "YYYY-MM-DD", or empty. */
  value: string | null | undefined;
  /** Hears valid days, and "" when the box is emptied. */
  onChange: (day: string) => void;
  /**
   * Hears whether the text in the box is no date: the form then still holds the last valid day, and must not save.
   * Without it the form holds no day meanwhile, so that it never saves another one than the user sees.
   */
  onInvalid?: (invalid: boolean) => void;
}

/** Nobody has written a whole date in fewer characters. */
const WHOLE = 8;

/** The day that a text stands for, "" when it is blank, null when it is no date. */
const meaning = (text: string) => (text.trim() ? parseJalali(text) || null : '');

export function JalaliField({ label, value, onChange, onInvalid }: JalaliFieldProps) {
  const heldDay = (text: string) => (onInvalid ? meaning(text) : parseJalali(text));
  const [text, setText] = useDateText(value ?? '', heldDay);
  const [left, setLeft] = useState(false);
  const invalid = meaning(text) === null;

  const tell = useEffectEvent((now: boolean) => onInvalid?.(now));
  useEffect(() => {
    if (!invalid) return;
    tell(true);
    return () => tell(false);
  }, [invalid]);

  return (
    <Field
      label={label}
      value={text}
      placeholder="مثلاً ۱۴۰۵/۰۷/۰۱"
      keyboardType={dateKeyboard}
      autoCorrect={false}
      maxLength={10}
      error={invalid && (left || text.length >= WHOLE) ? 'تاریخ را به شکل ۱۴۰۵/۰۷/۰۱ بنویسید.' : undefined}
      onBlur={() => setLeft(true)}
      onChangeText={(typed) => {
        setText(typed);
        setLeft(false);
        const day = heldDay(typed);
        if (day !== null) onChange(day);
      }}
    />
  );
}
