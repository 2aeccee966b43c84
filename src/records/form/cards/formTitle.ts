import { activityKind, activityNames, isBuiltin, type RecordType } from '@/records/definitions';

const REQUEST = 'درخواست';

/** What the form of a type is called. */
export function formTitle(type: RecordType): string {
  const name = type.name.trim();
  const kind = activityKind(type);
  if (kind) return `${kind === 'nf' ? 'ثبت' : REQUEST} ${isBuiltin(type) ? activityNames(kind).name : name}`;
  return type.base !== 'request' || name.startsWith(REQUEST) ? name : `${REQUEST} ${name}`;
}
