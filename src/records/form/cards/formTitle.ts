import { activityKind, isBuiltin, type RecordType } from '@/records/definitions';

const REQUEST = 'درخواست';

/** What the form of a type is called. */
export function formTitle(type: RecordType): string {
  const name = type.name.trim();
  switch (activityKind(type)) {
    case 'nf':
      return isBuiltin(type) ? 'ثبت فعالیت غیرمیدانی' : `ثبت ${name}`;
    case 'group':
      return isBuiltin(type) ? `${REQUEST} فعالیت گروهی` : `${REQUEST} ${name}`;
  }
  return type.base !== 'request' || name.startsWith(REQUEST) ? name : `${REQUEST} ${name}`;
}
