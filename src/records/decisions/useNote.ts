import { useState } from 'react';
import { onNextSession } from '@/core/client';
import { shared, useShared } from '@/core/shared';

/** "reject" asks for the note without which nothing is rejected. */
export type NoteMode = 'closed' | 'open' | 'reject';

interface Typed {
  mode: NoteMode;
  text: string;
  /** It went out as it is, and no answer came: the server has it if its item waits no more. */
  isSent?: boolean;
}

const NOTHING: Typed = { mode: 'closed', text: '' };

/** What managers have typed about items and not sent yet. */
const notes = shared<Readonly<Partial<Record<string, Typed>>>>({});
onNextSession(() => notes.set({}));

export interface Note extends Typed {
  /** It was opened here and now: its field takes the focus. One that comes back into view doesn't. */
  isNew: boolean;
  set: (part: Partial<Typed>) => void;
  /** Empties and closes it, once it has been sent. What was typed since then stays. */
  forget: () => void;
}

/**
 * The note that a manager types about an item, kept for as long as the session by what is decided (`kind`) and by the
 * item's id: it is there again after scrolling, in another tab and on the way back, and never under another item.
 */
export function useNote(kind: string, id: string | number): Note {
  const key = `${kind} ${id}`;
  const typed = useShared({ listen: notes.listen, now: () => notes.now()[key] }) ?? NOTHING;
  const [opened, setOpened] = useState<string>();
  return {
    ...typed,
    isNew: opened === key,
    set: (part) => {
      if (part.mode && part.mode !== 'closed') setOpened(key);
      const all = notes.now();
      notes.set({ ...all, [key]: { ...(all[key] ?? NOTHING), isSent: false, ...part } });
    },
    forget: () => {
      const all = notes.now();
      if ((all[key] ?? NOTHING).text === typed.text) notes.set({ ...all, [key]: undefined });
    },
  };
}

/** Of these items that wait no more, each as its kind and id, those about which something is typed that never went out. */
export function useNoted(items: readonly string[]): readonly string[] {
  const isNoted = (note: Typed | undefined) => !!note?.text.trim() && !note.isSent;
  const noted = () => items.filter((key) => isNoted(notes.now()[key])).join();
  return useShared({ listen: notes.listen, now: noted }).split(',');
}
