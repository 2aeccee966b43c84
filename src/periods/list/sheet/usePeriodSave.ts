import { useRef } from 'react';
import { ApiError, api, sessionNumber } from '@/core/client';
import { type DoneReply, useSafeRetry } from '@/core/done';
import { rows } from '@/core/reads';
import type { Period, PeriodBody } from '@/periods/model';
import type { PeriodsAdminData } from '../PeriodsAdmin';
import { bodyOf, formOf } from './periodForm';

const CHANGED =
  'این دوره در این میان عوض شده است. اگر دوباره ذخیره کنید، آنچه اینجا می‌بینید جای آن را می‌گیرد.';

const textOf = (period: Omit<Period, 'id' | 'days'>) => JSON.stringify(bodyOf(formOf(period)));

/** Opens a period, or changes the one with this id; `initial` is what the form began with. */
export function usePeriodSave(pid: number | undefined, initial: Omit<Period, 'id' | 'days'>) {
  const create = useSafeRetry((body: PeriodBody) => api.post<DoneReply>('/admin/periods', body), {
    where: 'فهرست دوره‌ها',
    path: '/admin/periods',
    count: ({ periods }: PeriodsAdminData, { title, start, end }) =>
      periods.filter(({ period: one }) => one.title === title && one.start === start && one.end === end)
        .length,
  });
  /** How the user knows the period. */
  const known = useRef(textOf(initial));

  /** A period goes back whole: a colleague's change that isn't in the form is undone only by who knows of it. */
  const change = async (body: PeriodBody) => {
    const server = api.with({ session: sessionNumber() });
    const { periods } = await server.get<PeriodsAdminData>('/admin/periods');
    const now = rows(periods).find(({ period }) => period?.id === pid)?.period;
    const text = now && textOf(now);
    if (text && ![known.current, JSON.stringify(body)].includes(text)) {
      known.current = text;
      throw new ApiError(409, CHANGED);
    }
    return server.put<DoneReply>(`/admin/periods/${pid}`, body);
  };
  return pid === undefined ? create : change;
}
