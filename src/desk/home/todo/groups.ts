import type { TodoItem, TodoKind } from '../AdminHomeData';

/** What is listed while the card is closed. */
const FIRST = 3;

/** Items that stand for themselves. */
export const listed = (items: readonly TodoItem[]): TodoItem[] => items.filter(({ n }) => !n);

export interface TodoGroup {
  /** Missing for items of kinds that the server doesn't name. */
  kind?: TodoKind;
  items: TodoItem[];
}

/** All items by their kind, in the order of the kinds; others follow at the end. */
export function groupsOf(items: readonly TodoItem[], kinds: readonly TodoKind[]): TodoGroup[] {
  const known = new Set(kinds.map(({ kind }) => kind));
  return [
    ...kinds.map((kind) => ({ kind, items: items.filter((one) => one.kind === kind.kind) })),
    { items: items.filter(({ kind }) => !known.has(kind)) },
  ].filter((group) => group.items.length > 0);
}

/** The first items, and by kind what is left. */
export function opening(items: readonly TodoItem[], kinds: readonly TodoKind[]) {
  const first = items.slice(0, FIRST);
  const rest = groupsOf(items.slice(FIRST), kinds).flatMap(({ kind, items: left }) =>
    kind ? [{ kind, left: left.length, isMore: first.some((one) => one.kind === kind.kind) }] : [],
  );
  return { first, rest };
}

/** "4 more visits wait for a decision", in the server's words. */
export const restText = (count: string, { noun, waits }: TodoKind, isMore = false): string =>
  [count, noun, isMore && 'دیگر', waits].filter(Boolean).join(' ');
