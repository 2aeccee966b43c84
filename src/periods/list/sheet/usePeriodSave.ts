import { ApiError, api } from '@/core/client';
import { type DoneReply, useSafeRetry } from '@/core/done';
import { fa, jdate } from '@/core/format';
import { changedFields, useNewest } from '@/core/newest';
import { readNewest, rows } from '@/core/reads';
import { GRADES, gradeInText, type PeriodBody } from '@/periods/model';
import type { PeriodsAdminData } from '../PeriodsAdmin';
import type { SentPeriodsAdminData } from '../wholePeriods';
import { bodyOf, formOf, type PeriodForm, problemOf } from './periodForm';

/** Each grade's visits are a field of their own: two people may change them side by side. */
type Flat = Omit<PeriodForm, 'visits'> & Record<string, string>;

const visitsKey = (grade: string) => `visits ${grade}`;

const flat = ({ visits, ...others }: PeriodForm): Flat => ({
  ...others,
  ...Object.fromEntries(GRADES.map((grade) => [visitsKey(grade), visits[grade] ?? ''])),
});

const folded = (form: Flat): PeriodForm => ({
  ...form,
  visits: Object.fromEntries(GRADES.map((grade) => [grade, form[visitsKey(grade)] ?? ''])),
});

const NAMES = {
  title: 'عنوان',
  start: (day: string) => `شروع: ${jdate(day)}`,
  end: (day: string) => `پایان: ${jdate(day)}`,
  select_end: (day: string) => `مهلت انتخاب: ${jdate(day)}`,
  line: (line: string) => `لاین: ${line || 'همه لاین‌ها'}`,
  min_doctors: (count: string) => `حداقل پزشک: ${fa(count || 0)}`,
  max_doctors: (count: string) => `حداکثر پزشک: ${fa(count || 0)}`,
  ...Object.fromEntries(
    GRADES.map((grade) => [
      visitsKey(grade),
      (count: string) => `ویزیت لازم ${gradeInText(grade)}: ${fa(count || 0)}`,
    ]),
  ),
};

const TOGETHER = [
  ['start', 'end', 'select_end'],
  ['min_doctors', 'max_doctors'],
];

/** Opens a period, or changes the one with this id; `begun` is the form as it was opened. */
export function usePeriodSave(pid: number | undefined, begun: PeriodForm) {
  const create = useSafeRetry((body: PeriodBody) => api.post<DoneReply>('/admin/periods', body), {
    where: 'فهرست دوره‌ها',
    path: '/admin/periods',
    count: ({ periods }: PeriodsAdminData, { title, start, end }) =>
      periods.filter(({ period: one }) => one.title === title && one.start === start && one.end === end)
        .length,
  });
  const lay = useNewest<Flat>(flat(begun), NAMES, TOGETHER);

  return async (form: PeriodForm): Promise<DoneReply | null> => {
    if (pid === undefined) return create(bodyOf(form));
    const { periods } = await readNewest<SentPeriodsAdminData>('/admin/periods');
    const now = rows(periods).find(({ period }) => period?.id === pid)?.period;
    if (!now) throw new ApiError(404, 'این دوره دیگر در فهرست نیست، پس چیزی ذخیره نشد.');
    const next = folded(lay(changedFields(flat(begun), flat(form)), flat(formOf(now))));
    const problem = problemOf(next);
    if (problem) throw new ApiError(422, problem);
    return api.put<DoneReply>(`/admin/periods/${pid}`, bodyOf(next));
  };
}
