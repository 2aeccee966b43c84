/*
 * Serves the market news of a team to its managers, as a page of rows with statistics and as a CSV
 * download. Both routes go through `newsFor`, which refuses reps, then `passes` for the filters
 * and `told` for the names of rep and customer. The statistics are taken from the whole filtered
 * list and not from the page shown. The counting helpers `countBy` and `mostFirst` are also used
 * by the insights.
 */
import { z } from 'zod';
import type { MiData, MiFilter } from '@/analytics/market/MiData';
import { addDays, g2j, isoDay, partsOf, weekStart } from '@/core/format';
import { type MarketNews, marketNewsOf } from '../../company/ai/market';
import type { Company } from '../../company/company';
import { customerOf, titleOf } from '../../company/customers/customers';
import { topics } from '../../company/customers/messages';
import { isRep, linesOf, teamOf, type Viewer } from '../../company/people/people';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { sendCsv } from '../../ground/sendCsv';

const PAGE = 20;

/**
 * Unknown query keys are rejected. `from` must have the shape of an ISO day because it is later
 * compared as text, which gives the order of time only for zero-padded year, month and day.
 */
const filter = z.strictObject({
  rep: z.string().optional(),
  topic: z.string().optional(),
  product: z.string().optional(),
  from: z
    .string()
    .regex(/^\d{4}-\d\d-\d\d$/)
    .optional(),
}) satisfies z.ZodType<MiFilter>;
/**
 * Query values arrive as text, so the page is coerced to a number; a missing one becomes 1, and 0
 * or 1.5 is rejected.
 */
const paged = filter.extend({ page: z.coerce.number().int().min(1).default(1) });

/** What the reps of a team heard in the market. */
export const market: Feature = ({ call, company }) => {
  // Taking `page` out leaves just the filter fields in `wanted`, and the remaining properties of
  // the argument serve as the viewer.
  call('GET /admin/mi', { query: paged }, ({ query: { page, ...wanted }, ...viewer }): MiData => {
    // The unfiltered list is kept because `all_topics` must go on offering topics that the current
    // filter hides.
    const all = newsFor(company, viewer);
    const found = all.filter(passes(wanted));
    const rowtot = countBy(found, ({ topic }) => topic);
    const products = countBy(found, ({ product }) => product ?? '');
    return {
      total: found.length,
      page,
      pages: Math.ceil(found.length / PAGE),
      rows: found.slice((page - 1) * PAGE, page * PAGE).map((news) => told(company, news)),
      topics: mostFirst(rowtot),
      prods: mostFirst(products),
      cell: Object.entries(countBy(found, ({ topic, product }) => JSON.stringify([topic, product]))).map(
        ([key, n]) => {
          // The pair was made a JSON key so that it can be split again whatever characters a topic
          // holds. A missing product comes back as null here, whereas `prods` lists it under an
          // empty text.
          const [topic, product] = JSON.parse(key);
          return { topic, product, n };
        },
      ),
      rowtot,
      weekly: weeksOf(found),
      reps: teamOf(company, viewer).map(({ id, name, area }) => ({ id: Number(id), name, area })),
      all_topics: [...new Set([...topics, ...all.map(({ topic }) => topic)])],
      products: linesOf(company, viewer).flatMap(({ name: line, products: names }) =>
        names.map((name) => ({ name, line })),
      ),
    };
  });

  call('GET /admin/mi.csv', { query: filter }, ({ query, reply, ...viewer }) => {
    const rows = newsFor(company, viewer)
      .filter(passes(query))
      .map((news) => {
        const { created_at, rep, customer, product, topic, detail } = told(company, news);
        return [created_at, rep?.name, customer?.title, product, topic, detail];
      });
    return sendCsv(reply, ['زمان', 'مدرپ', 'مشتری', 'محصول', 'موضوع', 'شرح'], rows);
  });
};

function newsFor(company: Company, viewer: Viewer): MarketNews[] {
  if (isRep(viewer)) throw new Refusal(403, 'این بخش برای مدیران است.');
  return marketNewsOf(company, teamOf(company, viewer));
}

/**
 * An empty filter value lets everything through, like a missing one. `from` includes its own day:
 * a time such as '2024-05-04 09:00' sorts after '2024-05-04', which is its prefix.
 */
const passes =
  ({ rep, topic, product, from }: MiFilter) =>
  (news: MarketNews) =>
    (!rep || String(news.rep_id) === rep) &&
    (!topic || news.topic === topic) &&
    (!product || news.product === product) &&
    (!from || news.created_at >= from);

/**
 * The row carries the rep's name in place of `rep_id`. A rep who isn't among the people leaves
 * `rep` undefined, an unknown customer becomes null.
 */
function told(company: Company, { rep_id, ...news }: MarketNews): MiData['rows'][number] {
  const customer = customerOf(company, news);
  const rep = company.people.find(({ id }) => id === String(rep_id));
  return {
    ...news,
    rep: rep && { name: rep.name },
    customer: customer ? { title: titleOf(customer) } : null,
  };
}

export function countBy<Item>(items: readonly Item[], keyOf: (item: Item) => string): Record<string, number> {
  const counts: Record<string, number> = {};
  for (const item of items) counts[keyOf(item)] = (counts[keyOf(item)] ?? 0) + 1;
  return counts;
}

/**
 * Equal counts keep the order of the keys, because the sort is stable.
 */
export const mostFirst = (counts: Record<string, number>): string[] =>
  Object.keys(counts).sort((one, two) => (counts[two] ?? 0) - (counts[one] ?? 0));

const WEEKS = 26;

/** Up to half a year, from the first week of which there is any news; they are named by their Saturday. */
function weeksOf(found: readonly MarketNews[]): MiData['weekly'] {
  // News is grouped by the first day of its week. Weeks are ISO days, so comparing and sorting
  // them as text follows the calendar; only those later than 182 days ago can become the first.
  const counts = countBy(found, ({ created_at }) => weekStart(created_at));
  const since = addDays(isoDay(), -7 * WEEKS);
  const [first] = Object.keys(counts)
    .filter((week) => week > since)
    .sort();
  const weeks: MiData['weekly'] = [];
  // Walking in steps of seven days also gives quiet weeks an entry, with 0, so the series has no
  // gaps. Without recent news `first` is undefined and the loop doesn't run. The week of
  // 2024-05-04 is labelled 02/15, month and day of the Jalali calendar.
  for (let week = first ?? ''; week && week <= isoDay(); week = addDays(week, 7)) {
    const [, month, day] = g2j(...partsOf(week));
    weeks.push({
      label: [month, day].map((part) => String(part).padStart(2, '0')).join('/'),
      n: counts[week] ?? 0,
    });
  }
  return weeks;
}
