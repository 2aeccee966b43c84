import { addDays, isoDay, isWorkday } from '@/core/format';
import { leads, type Person } from '../people/people';

/** A day on which nobody plans: of the company, or of a manager's reps, perhaps in one city alone. */
export interface Holiday {
  day: string;
  title: string;
  manager_id: string | null;
  city: string | null;
}

/** The holidays of one person: those of the company, and the local ones that their managers have set. */
export const holidaysOf = (
  { holidays, people }: { holidays: Holiday[]; people: Person[] },
  person: Person,
): Holiday[] =>
  holidays.filter(({ manager_id, city }) => {
    const manager = people.find(({ id }) => id === manager_id);
    const isTheirs = !manager || manager === person || leads(manager, person);
    return isTheirs && (!city || !!person.area?.includes(city));
  });

/** None within the days for which the seed has plans. One day belongs to the company and to two managers. */
export function makeHolidays(people: Person[]): Holiday[] {
  const idOf = (username: string) => people.find((one) => one.username === username)?.id ?? null;
  const workday = (days: number) => {
    const date = addDays(isoDay(), days);
    return isWorkday(date) ? date : addDays(date, 2);
  };
  const company = { manager_id: null, city: null };
  return [
    { ...company, day: workday(-390), title: 'تعطیلی اعلام‌شده دولت' },
    { ...company, day: workday(-24), title: 'تعطیلی رسمی' },
    { ...company, day: workday(12), title: 'تعطیلی رسمی' },
    { day: workday(12), title: 'آلودگی هوا', manager_id: idOf('manager'), city: 'تهران' },
    { day: workday(12), title: 'تعطیلی استان', manager_id: idOf('field'), city: null },
  ];
}
