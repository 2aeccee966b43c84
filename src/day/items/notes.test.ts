import type { PlanEntry } from '../PlanEntry';
import { notesOf } from './notes';

const visit = {
  id: 1,
  date: '2026-10-07',
  kind: 'visit',
  state: 'planned',
  label: 'دکتر کاظمی',
  rep_id: 105,
  created_by: '105',
  baseline_date: '2026-10-07',
  baseline_kind: 'visit',
} as PlanEntry;

test.each<[string, string | undefined, Partial<PlanEntry>, ReturnType<typeof notesOf>]>([
  ['as it was approved', 'approved', {}, { summary: undefined, isNotable: false, lines: [] }],
  [
    'moved, turned and changed late',
    'approved',
    { baseline_date: '2026-10-06', kind: 'double', lock_change: 2, change_reason: 'سفر' },
    {
      summary: 'جابه‌جا از ۱۴۰۵/۰۷/۱۴',
      isNotable: true,
      lines: ['تبدیل به دابل ویزیت پس از تأیید', 'تغییر پس از قفل هفته', 'علت تغییر: سفر'],
    },
  ],
  [
    'the same in a month that nobody approved',
    'submitted',
    { baseline_date: null, lock_change: 1 },
    { summary: 'افزوده پس از قفل هفته', isNotable: true, lines: [] },
  ],
  [
    'an appointment by the manager',
    'draft',
    { created_by: 102, time: '10:30', time_set_by: 102 },
    {
      summary: 'تغییر یافته',
      isNotable: true,
      lines: ['ساعت قرار را مدیر گذاشته است؛ جابه‌جایی یا لغو آن به مدیر اطلاع داده می‌شود.', 'ثبت توسط مدیر'],
    },
  ],
  [
    'planned by a machine, with an address',
    'draft',
    { created_by: 102, source: 'auto', customer: { address: 'ونک' } as never },
    { summary: 'جزئیات', isNotable: false, lines: ['ونک'] },
  ],
])('%s', (_, month, more, notes) => {
  expect(notesOf({ ...visit, ...more }, month)).toEqual(notes);
});
