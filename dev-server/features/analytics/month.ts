/*
 * Offers the last six months and the reps to choose from, and builds the workbook for a chosen
 * month. The month key is checked against the same list that was offered, then turned into a span
 * of days, while `peopleFor` settles whose work the viewer may see. `sheetsOf` filters visits,
 * records, news and follow-ups by those people and that span, so the sheets agree with each other.
 * A rep gets a workbook of their own work only.
 */
import { z } from 'zod';
import type { MonthlyReportChoices } from '@/analytics/month/MonthlyReportChoices';
import { addDays, dayText, fa, isoDay, j2g, reactionText } from '@/core/format';
import type { DaySpan } from '@/periods/model/Period';
import { familyOfType } from '@/records/definitions/families';
import { marketNewsOf } from '../../company/ai/market';
import type { Company } from '../../company/company';
import { customerOf, titleOf } from '../../company/customers/customers';
import { repFigures } from '../../company/figures/repFigures';
import { isRep, type Person, teamOf, type Viewer } from '../../company/people/people';
import { monthDays, monthKey, monthName } from '../../company/plans/planSpans';
import { customerBy, nameOf, typeOfRecord } from '../../company/records/records';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { type Sheet, sendWorkbook } from '../../ground/sendWorkbook';

const MONTHS = 6;

/** The last months, the current one first. */
function lastMonths(): string[] {
  // The day before a month's first day lies in the month before, so each step lands there whatever
  // the length of the months. Subtracting a fixed 30 days could name a month twice or skip one.
  const months: string[] = [];
  for (let day = isoDay(); months.length < MONTHS; day = addDays(monthDays(day)[0] ?? day, -1))
    months.push(monthKey(day));
  return months;
}

/** A month's work as a workbook. */
export const monthReport: Feature = ({ call, company }) => {
  call(
    'GET /reports',
    {},
    (viewer): MonthlyReportChoices => ({
      months: lastMonths().map((key) => ({ key, name: `${monthName(key)} ${fa(key.slice(0, 4))}` })),
      reps: isRep(viewer)
        ? []
        : teamOf(company, viewer).map(({ id, name, area }) => ({ id: Number(id), name, area })),
    }),
  );

  const query = z.strictObject({ month: z.string(), rep: z.string().optional() });
  call('GET /reports/month.xlsx', { query }, ({ query: { month, rep }, reply, ...viewer }) => {
    // This check also protects the parsing below: only keys that `monthKey` made itself get as far
    // as the slicing.
    if (!lastMonths().includes(month)) throw new Refusal(404, 'برای این ماه گزارشی نیست.');
    const people = peopleFor(company, viewer, rep);
    // The refusal applies just when a rep was asked for. A manager with an empty team still gets a
    // workbook, with no rows under the headings.
    if (rep && people.length === 0) throw new Refusal(404, 'این مدرپ در تیم شما نیست.');
    // The first four characters of the key are the Jalali year and those from index 5 the month.
    // Its first day is converted to a Gregorian day, from which `monthDays` finds the whole month:
    // year 1403 and month 7 start on 2024-09-22.
    const days = monthDays(dayText(...j2g(Number(month.slice(0, 4)), Number(month.slice(5)), 1)));
    return sendWorkbook(reply, sheetsOf(company, people, { start: days[0] ?? '', end: days.at(-1) ?? '' }));
  });
};

function peopleFor(company: Company, viewer: Viewer, rep: string | undefined): Person[] {
  // A rep who asks for somebody else's id gets an empty list, which the caller turns into the same
  // 404 as for an unknown rep.
  if (isRep(viewer)) return [viewer.person].filter(({ id }) => !rep || id === rep);
  return teamOf(company, viewer).filter(({ id }) => !rep || id === rep);
}

function sheetsOf(company: Company, people: readonly Person[], span: DaySpan): Sheet[] {
  // These ids are text. Visits and follow-ups are converted with String before the lookup, while
  // the `rep_id` of a record is used as it is.
  const ids = new Set(people.map(({ id }) => id));
  // Both ends belong to the span. Times are cut to their day first, since '2024-05-20 14:00' sorts
  // after '2024-05-20' and the last day would otherwise lose its entries.
  const isIn = (day: string) => day.slice(0, 10) >= span.start && day.slice(0, 10) <= span.end;
  const repName = (id: string | number) => people.find((one) => one.id === String(id))?.name;
  // Takes whatever `customerOf` can resolve, so visits, news and follow-ups share it. Without a
  // customer the cell stays without a title.
  const customerName = (of: Parameters<typeof customerOf>[1]) => {
    const customer = customerOf(company, of);
    return customer && titleOf(customer);
  };
  // Selected once for two sheets: the visits themselves and the compliance findings taken from
  // them.
  const visits = company.visits.filter(({ rep_id, checkin }) => ids.has(String(rep_id)) && isIn(checkin));
  // Records are dated by the day in their body, and cancelled ones are left out of every sheet
  // made from them.
  const records = company.records
    .filter(({ rep_id, body, cancelled_at }) => ids.has(rep_id) && !cancelled_at && isIn(body.day))
    .map((record) => {
      const type = typeOfRecord(company, record);
      const { body, rep_id } = record;
      const customer = customerBy(company, body.customer);
      // The cells must keep the order of `recordColumns`. `body` is passed along because the
      // events sheet adds the attendees as a further column.
      return {
        body,
        family: familyOfType(type),
        cells: [body.day, repName(rep_id), type.spec.name, body.title, customer && titleOf(customer)],
      };
    });
  const recordColumns = ['روز', 'مدرپ', 'نوع', 'عنوان', 'مشتری'];
  // The family of a record's type decides its sheet: calendar, activity or request. Records of
  // another family appear on none of them.
  const ofFamily = (family: string) => records.filter((record) => record.family === family);

  return [
    {
      name: 'شاخص‌ها در برابر هدف',
      columns: ['مدرپ', 'ویزیت', 'هدف', 'انجام‌شده از هدف', 'پوشش', 'دابل ویزیت', 'هدف دابل', 'MI'],
      rows: people.map((person) => {
        // No column here compares with an earlier time, so the month itself is passed as `before`
        // as well. `months: 1` tells the figures that the span is a single month.
        const figures = repFigures(company, person, { now: span, before: span, months: 1 });
        const { visits: made, target, target_done, coverage, double, double_target, mi } = figures;
        return [person.name, made, target, target_done, coverage, double, double_target, mi];
      }),
    },
    {
      name: 'ویزیت‌ها',
      columns: ['زمان', 'مدرپ', 'مشتری', 'محصول', 'فیدبک', 'دقیقه', 'خلاصه'],
      rows: visits.map((visit) => [
        visit.checkin,
        repName(visit.rep_id),
        customerName(visit),
        visit.products.join('، '),
        reactionText(visit),
        visit.duration,
        visit.summary,
      ]),
    },
    { name: 'فعالیت‌ها', columns: recordColumns, rows: ofFamily('calendar').map(({ cells }) => cells) },
    {
      name: 'رویداد‌ها (با حاضران)',
      columns: [...recordColumns, 'حاضران'],
      rows: ofFamily('activity').map(({ cells, body }) => [
        ...cells,
        (body.attendees ?? []).map((one) => nameOf(company, one)).join('، '),
      ]),
    },
    {
      name: 'MI',
      columns: ['زمان', 'مدرپ', 'مشتری', 'محصول', 'موضوع', 'شرح'],
      rows: marketNewsOf(company, people)
        .filter(({ created_at }) => isIn(created_at))
        .map((news) => [
          news.created_at,
          repName(news.rep_id),
          customerName(news),
          news.product,
          news.topic,
          news.detail,
        ]),
    },
    {
      name: 'پیگیری‌ها',
      columns: ['موعد', 'مدرپ', 'مشتری', 'کار', 'انجام'],
      rows: company.followups
        .filter(({ rep_id, due }) => ids.has(String(rep_id)) && isIn(due))
        .map((task) => [task.due, repName(task.rep_id), customerName(task), task.action, task.done_at]),
    },
    {
      name: 'یافته‌های انطباق',
      columns: ['زمان', 'مدرپ', 'مشتری', 'یافته', 'متن'],
      rows: visits.flatMap((visit) =>
        visit.compliance.map(({ type, quote }) => [
          visit.checkin,
          repName(visit.rep_id),
          customerName(visit),
          type,
          quote,
        ]),
      ),
    },
    { name: 'درخواست‌ها', columns: recordColumns, rows: ofFamily('request').map(({ cells }) => cells) },
  ];
}
