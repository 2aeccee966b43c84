/*
 * Lists, adds and removes the days off that the company and its managers keep. Each request passes
 * managerOf first, which turns reps away, and then works on company.holidays, the list shared by
 * all three calls. A holiday without a manager_id holds for the whole company, one with it for
 * that manager's reps, perhaps in one city. Day, manager and city together identify a holiday; the
 * title is not part of it.
 */
import { z } from 'zod';
import { parseJalali } from '@/core/dates/parseJalali';
import { fa, g2j, isoDay, isWorkday, jdate, partsOf } from '@/core/format';
import type { HolidayBody, HolidayRow, HolidaysData } from '@/day/holidays/HolidaysData';
import type { Company } from '../../company/company';
import { isRep, type Person, teamOf, type Viewer } from '../../company/people/people';
import type { Holiday } from '../../company/plans/holidays';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { day } from '../records/payload';

/**
 * Refuses empty text, spaces at either end and line breaks, so values needn't be cleaned later.
 */
const trimmed = (most: number) =>
  z
    .string()
    .regex(/^\S(.*\S)?$/)
    .max(most);

/**
 * The date is still Jalali text as typed, and ten characters just fit 1405/12/25. Whether such a
 * day exists is left to parseJalali in the handler.
 */
export const holidayBody = z.strictObject({
  date: trimmed(10),
  title: trimmed(100),
  city: z.string().min(1).nullable(),
}) satisfies z.ZodType<HolidayBody>;

/**
 * The Jalali year of an ISO day: 2026-11-01 gives 1405.
 */
const yearOf = (date: string) => g2j(...partsOf(date))[0];

/** Admins keep the company's holidays, managers those of their own reps. */
export const holidays: Feature = ({ call, company }) => {
  const managerOf = (viewer: Viewer): Person => {
    if (isRep(viewer)) throw new Refusal(403, 'این بخش برای مدیران است.');
    return viewer.person;
  };

  call(
    'GET /admin/holidays',
    { query: z.strictObject({ year: z.coerce.number().int().optional() }) },
    ({ query, ...viewer }): HolidaysData => {
      const person = managerOf(viewer);
      const admin = person.role === 'admin';
      const thisYear = yearOf(isoDay());
      const year = query.year ?? thisYear;
      // Not yet narrowed to the year, because the list of years is also drawn from it.
      const seen = seenBy(company, viewer);
      const rows = seen
        .filter((one) => yearOf(one.day) === year)
        .sort((one, two) => one.day.localeCompare(two.day))
        .map((one) => rowOf(company, one, person));
      // The current year and its neighbours are offered even when they are empty, along with each
      // year that has a holiday the viewer can see.
      return {
        year,
        years: [
          ...new Set([thisYear - 1, thisYear, thisYear + 1, ...seen.map((one) => yearOf(one.day))]),
        ].sort(),
        note: 'در روز‌های تعطیل برنامه خودکار ویزیتی نمی‌گذارد و روز کاری حساب نمی‌شوند.',
        rows,
        admin,
        company: rows.filter(({ official, weekend }) => official && !weekend).length,
        cities: admin ? [] : citiesOf(company, viewer),
      };
    },
  );

  call('POST /admin/holidays', { body: holidayBody }, ({ body, ...viewer }) => {
    const person = managerOf(viewer);
    // From here on the day is ISO text, the form in which holidays are stored and compared.
    const date = parseJalali(body.date);
    if (!date) throw new Refusal(422, `«${body.date}» تاریخ شمسی درستی نیست؛ مانند ۱۴۰۵/۱۲/۲۵ بنویسید.`);
    const admin = person.role === 'admin';
    // An admin's holiday holds for all, so it can't name a city. A manager may name one just where
    // a rep of the team works.
    if (body.city && (admin || !citiesOf(company, viewer).includes(body.city)))
      throw new Refusal(422, 'در این شهر مدرپی ندارید.');
    const holiday: Holiday = {
      day: date,
      title: body.title,
      manager_id: admin ? null : person.id,
      city: body.city,
    };
    // The same day can be stored more than once, for instance for the company and for one manager;
    // a second one with the same owner and city is refused.
    if (company.holidays.some((one) => isSame(one, holiday)))
      throw new Refusal(409, `${jdate(date)} پیش‌تر به‌عنوان تعطیل ثبت شده است.`);
    company.holidays.push(holiday);
    return { message: `${jdate(date)} تعطیل شد.` };
  });

  const removed = z.strictObject({ d: day, m: z.string(), city: z.string() });
  call('DELETE /admin/holidays', { query: removed }, ({ query: { d, m, city }, ...viewer }) => {
    const person = managerOf(viewer);
    // A query can't carry null, so an empty m or city stands for it. Without this step a company
    // holiday would not be found.
    const asked = { day: d, manager_id: m || null, city: city || null };
    const found = company.holidays.find((one) => isSame(one, asked));
    if (!found) throw new Refusal(404, 'این تعطیلی پیدا نشد.');
    if (!mayRemove(found, person)) throw new Refusal(403, 'این تعطیلی را شما ثبت نکرده‌اید.');
    // Compared by reference, so the very holiday that was found goes. The list is replaced by a
    // new one, not changed in place.
    company.holidays = company.holidays.filter((one) => one !== found);
    return { message: `${jdate(d)} دیگر تعطیل نیست.` };
  });
};

const isSame = (one: Omit<Holiday, 'title'>, two: Omit<Holiday, 'title'>) =>
  one.day === two.day && one.manager_id === two.manager_id && one.city === two.city;

/**
 * A company holiday has a null manager_id, which matches no person's id, so a manager can't remove
 * it.
 */
const mayRemove = ({ manager_id }: Holiday, { id, role }: Person) => role === 'admin' || manager_id === id;

/** All for an admin; for a manager the company's, the own, and those that others have set for the same reps. */
function seenBy(company: Company, viewer: Viewer): Holiday[] {
  const { person } = viewer;
  // The team's reps may also answer to other managers, whose holidays then concern this viewer
  // too.
  const managers = new Set(teamOf(company, viewer).map(({ managerId }) => managerId));
  return company.holidays.filter(
    ({ manager_id }) =>
      person.role === 'admin' || !manager_id || manager_id === person.id || managers.has(manager_id),
  );
}

const citiesOf = (company: Company, viewer: Viewer): string[] => {
  // The first word of a rep's area is taken as the city: "Tehran North" and "Tehran West" give
  // Tehran once.
  const areas = teamOf(company, viewer).flatMap(({ area, role }) => (role === 'rep' && area ? [area] : []));
  return [...new Set(areas.map((area) => area.split(' ')[0] ?? area))].sort();
};

function rowOf({ people }: Company, holiday: Holiday, viewer: Person): HolidayRow {
  const { day: date, title, manager_id, city } = holiday;
  // A manager_id that belongs to nobody finds no manager, and the row then shows as official. The
  // check for other compares objects, so the viewer has to be the same object as in people.
  const manager = people.find(({ id }) => id === manager_id);
  return {
    day: date,
    title,
    city,
    jdate: fa(jdate(date)),
    official: !manager,
    local: !!manager,
    manager: manager?.name ?? null,
    manager_id: manager ? Number(manager.id) : null,
    other: !!manager && viewer.role !== 'admin' && manager !== viewer,
    weekend: !isWorkday(date),
    can_remove: mayRemove(holiday, viewer),
  };
}
