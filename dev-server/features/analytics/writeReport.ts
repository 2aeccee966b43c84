/*
 * Composes a report from a team's visits of the last twelve weeks, with a summary, charts, tables
 * and a list of sources. The wish lends its title and wording, but the sections are the same
 * whatever was asked. All figures are computed here from the company's records; the SQL in the
 * sources is text that goes with them and is never run. The marks such as [q1] in the texts and
 * the `source` of each chart or table refer to the ids in that list.
 */
import type { AiReportContent } from '@/analytics/reports/AiReport';
import { addDays, fa, isoDay, jdate, localStampSeconds, round2, WORKDAYS } from '@/core/format';
import type { Company } from '../../company/company';
import { customerOf, titleOf } from '../../company/customers/customers';
import { reactions } from '../../company/customers/messages';
import type { Person } from '../../company/people/people';
import type { Visit } from '../../company/visits/visits';
import { chartOf } from '../desk/home';
import { countBy, mostFirst } from './market';

/**
 * The averages, the chart and the monthly rate below all rest on this number; the Persian summary
 * takes it from here as well.
 */
const WEEKS = 12;

interface Wish {
  request: string;
  title: string;
  /** Whose work it is about. */
  team: readonly Person[];
}

/** What the AI makes of a wish: always the same questions, answered from the team's visits. */
export function writeReport(company: Company, { request, title, team }: Wish): AiReportContent {
  // People have their ids as text and visits as numbers, hence the conversion.
  const ids = new Set(team.map(({ id }) => Number(id)));
  // Today is one of the 84 days, so the first lies 83 days back.
  const since = addDays(isoDay(), -7 * WEEKS + 1);
  // A check-in with a time compares as later than its bare day, so visits on the first day are
  // included.
  const visits = company.visits.filter(({ rep_id, checkin }) => ids.has(rep_id) && checkin >= since);
  const doctors = visits.filter(({ ctype }) => ctype === 'doctor');
  const weeks = weeklyAverages(company, team);
  // Visits per rep and working day: the days are counted as twelve full working weeks, without
  // regard to holidays or leave. An empty team divides by 1 instead of 0.
  const average = round2(visits.length / (WEEKS * WORKDAYS.length * (team.length || 1)));
  // The shares of the reactions are of all doctor visits, also those without a reaction, so they
  // need not add up to 1. Visits by phone get a null point, not a 0, as there is no answer for
  // them.
  return {
    title,
    request,
    made_at: localStampSeconds(Date.now()),
    model: 'Nava 3 (preview)',
    summary: `در ${fa(WEEKS)} هفته اخیر ${fa(visits.length)} ویزیت ثبت شده است [q1]؛ هر مدرپ روزانه به طور میانگین ${fa(average)} ویزیت داشته است [q1]. واکنش پزشکان بیشتر «${mostFirst(countBy(doctors, ({ reaction }) => reaction ?? ''))[0] ?? ''}» بوده است [q2].`,
    sections: [
      {
        heading: 'میانگین ویزیت روزانه هر مدرپ',
        text: 'نمودار هفته به هفته نشان می‌دهد که تیم در روز چند ویزیت دارد [q1].',
        chart: { kind: 'line', x: 'هفته', y: 'ویزیت در روز', points: weeks, source: 'q1' },
      },
      {
        heading: 'واکنش پزشکان',
        text: 'سهم هر واکنش از ویزیت پزشکان [q2]. برای ویزیت‌های تلفنی هنوز پاسخی نیست.',
        chart: {
          kind: 'bar',
          x: 'واکنش',
          y: 'سهم',
          source: 'q2',
          points: [
            ...reactions.map((reaction): [string, number] => [
              reaction,
              doctors.filter((visit) => visit.reaction === reaction).length / (doctors.length || 1),
            ]),
            ['تلفنی', null],
          ],
        },
      },
      {
        heading: 'پزشکان پرویزیت',
        text: 'پزشکانی که بیش از همه دیده شده‌اند [q3].',
        table: {
          columns: ['پزشک', 'شهر', 'ویزیت در ماه', 'ویزیت'],
          rows: mostVisited(company, doctors, 16),
          total: new Set(doctors.map(({ cid }) => cid)).size,
          source: 'q3',
        },
      },
      {
        heading: 'آخرین روزها',
        text: '',
        table: {
          columns: ['روز', 'ویزیت'],
          rows: Object.entries(countBy(visits, ({ checkin }) => jdate(checkin))).slice(-15),
          total: 'بیش از 50',
          source: 'q1',
        },
      },
    ],
    sources: [
      {
        id: 'q1',
        purpose: 'ویزیت‌های تیم به تفکیک روز',
        total: 'بیش از 50',
        cited: true,
        sql: `SELECT date(checkin) AS day, count(*) AS visits\nFROM visits\nWHERE rep_id IN (…) AND checkin >= '${since}'\nGROUP BY day`,
      },
      {
        id: 'q2',
        purpose: '',
        total: reactions.length,
        cited: true,
        sql: "SELECT reaction, count(*) FROM visits WHERE ctype = 'doctor' GROUP BY reaction",
      },
      {
        id: 'q3',
        purpose: 'پزشکان به ترتیب شمار ویزیت',
        total: doctors.length,
        cited: true,
        sql: 'SELECT customer, city, count(*) AS n FROM visits GROUP BY customer ORDER BY n DESC',
      },
      {
        id: 'q10',
        purpose: 'مرخصی‌های تیم',
        total: 0,
        cited: false,
        sql: "SELECT * FROM plans WHERE kind = 'leave'",
      },
    ],
  };
}

function weeklyAverages(company: Company, team: readonly Person[]): [string, number][] {
  // The three lists are read side by side, one entry for each day from the oldest on, so the
  // length asked for has to be a whole number of weeks.
  const { labels, docs, phs } = chartOf(company, team, 7 * WEEKS);
  return Array.from({ length: WEEKS }, (_, week) => {
    // Week 2 takes the entries 14 to 20 of both lists; the label of entry 14 names the point.
    const days = [docs, phs].flatMap((counts) => counts.slice(7 * week, 7 * week + 7));
    const sum = days.reduce((all, one) => all + one, 0);
    // The sum is of seven days but is divided by the working days of a week, as in the average of
    // the summary.
    return [labels[7 * week] ?? '', round2(sum / (WORKDAYS.length * (team.length || 1)))];
  });
}

function mostVisited(company: Company, visits: Visit[], count: number) {
  // The counts are keyed by text, so the customer's id is turned back into a number for the
  // lookup.
  const counts = countBy(visits, ({ cid }) => String(cid));
  return mostFirst(counts)
    .slice(0, count)
    .map((cid) => {
      const doctor = customerOf(company, { ctype: 'doctor', cid: Number(cid) });
      const n = counts[cid] ?? 0;
      // Twelve weeks are taken as 12 / 4.3, or about 2.8 months, so 8 visits make 2.87 a month. A
      // customer who isn't found keeps the row, with null for title and city.
      return [doctor ? titleOf(doctor) : null, doctor?.city ?? null, round2(n / (WEEKS / 4.3)), n];
    });
}
