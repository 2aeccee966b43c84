import { useState } from 'react';
import { readRate } from '@/periods/rules';

type Texts = Readonly<Record<string, string>>;

const isSame = (one = '', two = '') => {
  const number = readRate(one);
  return one.trim() === two.trim() || (number !== null && number === readRate(two));
};

/**
 * Typed numbers over those that are stored: what comes from the server meanwhile wipes nothing that was typed, unless
 * these are no longer the user's to change.
 */
export function useTexts(stored: Texts, editable = true) {
  const [typed, setTyped] = useState<Texts>({});
  const [seen, setSeen] = useState(stored);
  const changed = (now: Texts) => Object.entries(now).filter(([key, text]) => !isSame(text, stored[key]));
  if (!editable && Object.keys(typed).length > 0) setTyped({});
  if (JSON.stringify(stored) !== JSON.stringify(seen)) {
    setSeen(stored);
    setTyped(Object.fromEntries(changed(typed)));
  }
  return {
    texts: { ...stored, ...typed },
    set: (key: string, text: string) => setTyped((now) => ({ ...now, [key]: text })),
    isChanged: changed(typed).length > 0,
    forget: () => setTyped({}),
  };
}

export type TypedTexts = ReturnType<typeof useTexts>;
