import { ApiError, api, path } from '@/core/client';
import { type DoneReply, useCertain, useSheetSave } from '@/core/done';
import { changedFields, type FieldNames, type Typed, useNewest } from '@/core/newest';
import { type Confirm, useConfirm } from '@/core/prompts';
import { readNewest } from '@/core/reads';
import type { ManagerChoice } from '../managerLabel';
import type { RepRecord } from './RepRecord';
import {
  changeOf,
  errorsOf,
  formOf,
  isManager,
  isOwnCapacity,
  isSaved,
  newUsername,
  type RepForm,
  withLines,
  withoutLines,
} from './repForm';
import type { SentRepPageData } from './wholePage';

const namesWith = (managers: readonly ManagerChoice[]): FieldNames<RepForm> => ({
  name: 'نام',
  username: 'نام کاربری',
  region: 'استان',
  area: 'منطقه',
  line: 'لاین',
  manager_id: (id) => `مدیر: ${managers.find((one) => String(one.id) === id)?.name ?? '—'}`,
  active: (on) => (on ? 'فعال' : 'غیرفعال'),
  own: (own) => (own ? 'ظرفیت ویژه' : 'ظرفیت لاین'),
  t_visits: 'ظرفیت ماهانه ویزیت',
  t_nf: 'هدف NF',
  t_coverage: 'هدف پوشش (٪)',
  t_double: 'هدف Double',
});

type Question = Parameters<Confirm>;

/** What the user has to be sure of before the record becomes like this. */
function questionsOf(rep: RepRecord, form: RepForm): Question[] {
  const questions: Question[] = [];
  if (!isManager(rep) && rep.active && !form.active)
    questions.push([
      'غیرفعال کردن مدرپ',
      `${rep.name} دیگر نمی‌تواند وارد شود و از همه دستگاه‌هایش خارج می‌شود.`,
      'غیرفعال کن',
    ]);
  const username = newUsername(rep, form);
  if (username !== null)
    questions.push([
      'تغییر نام کاربری',
      `${rep.name} از این پس با «${username}» وارد می‌شود؛ دستگاه‌هایی که اکنون وارد شده‌اند وارد می‌مانند. نام کاربری تازه را به او بگویید.`,
      'تغییر نام کاربری',
      'primary',
    ]);
  return questions;
}

interface RepSave {
  rep: RepRecord;
  typed: Typed<RepForm>;
  managers: readonly ManagerChoice[];
  open: boolean;
  onClose: () => void;
}

/** Saves what was changed of a rep, with his record as it is by then: a colleague may have dismissed him. */
export function useRepSave({ rep, typed, managers, open, onClose }: RepSave) {
  const confirm = useConfirm();
  const address = path('admin', 'reps', rep.id);
  const certain = useCertain<SentRepPageData>(address);
  const lay = useNewest(withoutLines(formOf(rep)), namesWith(managers), [['own', 't_visits']]);

  const newest = async () => {
    const { r } = await readNewest<SentRepPageData>(address);
    if (!r) throw new ApiError(404, 'پرونده این مدرپ پیدا نشد؛ چیزی ذخیره نشد.');
    const begun = formOf(rep);
    const mine = withoutLines({ ...typed.form, own: isOwnCapacity(rep, typed.form) });
    const touched = changedFields(withoutLines(begun), mine);
    const known = withoutLines({ ...begun, ...typed.known });
    const form = withLines(r, lay(touched, withoutLines(formOf(r)), known));
    if (Object.keys(errorsOf(r, form)).length > 0)
      throw new ApiError(409, 'پرونده او در این میان تغییر کرده است؛ چیزی ذخیره نشد. فرم را دوباره ببینید.');
    return { r, form };
  };

  const change = async () => {
    const agreed = new Set<string>();
    const open = (r: RepRecord, form: RepForm) =>
      questionsOf(r, form).filter(([title]) => !agreed.has(title));
    // at once: on a slow line the user may be on another page before the record is read
    let questions = open(rep, typed.form);
    for (;;) {
      for (const question of questions) {
        if (!(await confirm(...question))) return null;
        agreed.add(question[0]);
      }
      // whoever thinks a question over has to have the last word of the record again
      const { r, form } = await newest();
      questions = open(r, form);
      if (questions.length > 0) continue;
      const body = changeOf(r, form);
      return certain({
        change: () => api.patch<DoneReply>(address, body),
        isMade: (now) => !!now.r && isSaved(now.r, body),
      });
    }
  };

  return useSheetSave<void>({
    change,
    invalidate: ['/admin/reps', '/admin/home'],
    nameOf: () => rep.name,
    open,
    onClose,
  });
}
