import { rows } from '@/core/reads';
import type { BroadcastData, Recipient, RepGroup } from './BroadcastData';

const idOf = (id: string | number) => String(id);

/** The reps of a group to whom the user can write: only they are picked, counted and sent to. */
export const idsOf = ({ ids }: RepGroup, reps: readonly Recipient[]): string[] => {
  const known = new Set(reps.map(({ id }) => idOf(id)));
  return [...new Set(rows(ids).map(idOf))].filter((id) => known.has(id));
};

/** Those of the pick who are still there, in the order in which they were picked. */
export const present = (picked: readonly string[], reps: readonly Recipient[]): string[] =>
  picked.filter((one) => reps.some(({ id }) => idOf(id) === one));

export const isFull = (ids: readonly string[], picked: readonly string[]): boolean =>
  ids.length > 0 && ids.every((id) => picked.includes(id));

export const withAll = (picked: readonly string[], ids: readonly string[]): string[] => [
  ...picked,
  ...ids.filter((id) => !picked.includes(id)),
];

/** All of a group are taken out, also those whom another group has too; or whoever is missing is picked. */
export const toggleGroup = (picked: readonly string[], ids: readonly string[]): string[] =>
  isFull(ids, picked) ? picked.filter((id) => !ids.includes(id)) : withAll(picked, ids);

export function found(reps: readonly Recipient[], text: string): Recipient[] {
  const wanted = text.trim();
  return reps.filter(({ name, area, line, region }) =>
    [name, area, line, region].some((one) => (one ?? '').includes(wanted)),
  );
}

/** To how many a sent message went. */
export const audienceOf = (audience: string | null | undefined): number =>
  String(audience ?? '')
    .split(',')
    .filter((id) => id.trim()).length;

export const wholeBroadcast = (answer: BroadcastData) => ({
  reps: rows(answer.reps),
  groups: rows(answer.groups),
  history: rows(answer.history),
});
