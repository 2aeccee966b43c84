import { isRecord } from '@/records/definitions/isRecord';

/** A value as a text that doesn't depend on the order of its members. */
export function stable(value: unknown): string {
  if (Array.isArray(value)) return `[${value.map(stable).join(',')}]`;
  if (!isRecord(value)) return JSON.stringify(value) ?? 'null';
  const members = Object.keys(value).filter((key) => value[key] !== undefined);
  return `{${members
    .sort()
    .map((key) => `${JSON.stringify(key)}:${stable(value[key])}`)
    .join(',')}}`;
}

export const isSameValue = (a: unknown, b: unknown): boolean => stable(a) === stable(b);
