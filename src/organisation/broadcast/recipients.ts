import { rows } from '@/core/reads';
import type { BroadcastData, Recipient, RepGroup } from './BroadcastData';

const idOf = (id: string | number) => String(id);

/** All of a group, also whom the list of reps lacks: the server knows who gets a message. */
export const idsOf = ({ ids }: RepGroup): string[] => [...new Set(rows(ids).map(idOf))];

/** Those of the pick who are in the list of reps: only they are counted. */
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
