const LONG = 90;
/** What stands before the first difference, so that it is known where it is. */
const BEFORE = 30;

function part(text: string, from: number): string {
  const cut = text.slice(from, from + LONG).trim();
  return `${from > 0 ? '…' : ''}${cut}${from + LONG < text.length ? '…' : ''}`;
}

/** Two long texts, cut to where they begin to differ; as they are when both are short. */
export function cutToChange(old: string, next: string): [old: string, next: string] {
  if (Math.max(old.length, next.length) <= LONG + BEFORE) return [old, next];
  let same = 0;
  while (same < old.length && old[same] === next[same]) same += 1;
  // from a whole word on
  const from = same <= BEFORE ? 0 : old.lastIndexOf(' ', same - BEFORE) + 1;
  return [part(old, from), part(next, from)];
}
