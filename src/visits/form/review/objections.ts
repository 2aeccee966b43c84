import type { VisitFormState } from '@/visits/state';

/** One objection a line. Its category and product are kept under its text, so that equal lines share them. */
export type Objections = Pick<VisitFormState, 'objections' | 'objCats' | 'objProds'>;

type Notes = Readonly<Record<string, string>>;

export const noteOf = (notes: Notes, line: string): string =>
  (Object.hasOwn(notes, line.trim()) && notes[line.trim()]) || '';

/** Without the notes of a text that no line has any more. */
function without(notes: Notes, text: string, lines: readonly string[]): Record<string, string> {
  const { [text]: _, ...others } = notes;
  return lines.some((line) => line.trim() === text) ? { ...notes } : others;
}

const changed = (
  s: Objections,
  lines: readonly string[],
  step: (notes: Notes) => Record<string, string>,
) => ({
  objections: lines.join('\n'),
  objCats: step(s.objCats),
  objProds: step(s.objProds),
});

/** Writes into a line; a line break in it makes more lines. */
export function writeObjection(s: Objections, at: number, written: string): Objections {
  const before = s.objections.split('\n');
  const others = before.filter((_, index) => index !== at);
  const added = written.split('\n');
  const lines = [...before.slice(0, at), ...added, ...before.slice(at + 1)];
  const from = before[at]?.trim() ?? '';
  const to = added[0]?.trim() ?? '';
  return changed(s, lines, (notes) => {
    const kept = without(notes, from, lines);
    const note = noteOf(notes, from);
    // on the way to another text a line may pass through that of its neighbour
    const moves = note && to && !lines.some((line) => line.trim() === from);
    return moves && !others.some((line) => line.trim() === to) ? { ...kept, [to]: note } : kept;
  });
}

export function dropObjection(s: Objections, at: number): Objections {
  const before = s.objections.split('\n');
  const lines = before.filter((_, index) => index !== at);
  return changed(s, lines, (notes) => without(notes, before[at]?.trim() ?? '', lines));
}

export const addObjection = (s: Objections): Objections => ({ ...s, objections: `${s.objections}\n` });

/** Gives an objection its category or product; the same one again takes it away, which an analysis respects. */
export function noteObjection(
  s: Objections,
  notes: 'objCats' | 'objProds',
  line: string,
  note: string,
): Objections {
  const next = noteOf(s[notes], line) === note ? '' : note;
  return { ...s, [notes]: { ...s[notes], [line.trim()]: next } };
}
