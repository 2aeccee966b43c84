import { isRecord } from '../definitions';
import type { FileValue, HeldFile } from './types';

const text = (value: unknown) => (typeof value === 'string' ? value : '');

function heldFile(item: unknown): HeldFile | undefined {
  if (Number.isInteger(item) && (item as number) > 0) return { id: item as number, name: '', mime: '' };
  if (!isRecord(item) || typeof item.id !== 'number') return undefined;
  const { id, name, mime, url } = item;
  return { id, name: text(name), mime: text(mime), ...(typeof url === 'string' && { url }) };
}

/** The uploads in an input, or in a stored value, which has only their ids. */
export function heldFiles(value: unknown): FileValue {
  const held = (Array.isArray(value) ? value : []).flatMap((item) => heldFile(item) ?? []);
  return held.filter(({ id }, at) => held.findIndex((one) => one.id === id) === at);
}

export const attachmentIds = (value: unknown): number[] => heldFiles(value).map(({ id }) => id);
