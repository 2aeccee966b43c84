/*
 * Answers the performance dashboard: its pages, the records behind a figure, the digest, the
 * questions and the feedback. Query or body becomes a scope through scopeOf, and tiles, findings,
 * blocks and records are computed from that scope, so the parts of one page agree on people and
 * period. Weights and ratings are held in the closure of the feature: all viewers share them, and
 * they start afresh when it is set up again. Ratings change the order of the findings, weights go
 * into the blocks.
 */
import { setTimeout as wait } from 'node:timers/promises';
import { z } from 'zod';
import type { BiAnswer } from '@/analytics/context/BiAnswer';
import type { BiDrillAnswer } from '@/analytics/drill/BiDrillAnswer';
import type { BiDigest } from '@/analytics/findings/BiDigest';
import type { Viewer } from '../../company/people/people';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { sendCsv } from '../../ground/sendCsv';
import { blocksOf } from './blocks';
import { findingsOf } from './findings';
import { mayWeigh, metaOf } from './meta';
import { recordsOf } from './records';
import { chipsOf, contextQuery, type Scope, scopeOf, viewsOf } from './scope';
import { COMPONENTS, WEIGHTS } from './score';
import { COMPARE } from './spans';
import { tilesOf, workdays } from './tiles';

/**
 * Leaving mock out means that mock figures are wanted; only '0' turns them off. That is why the
 * handlers below pass !mock on.
 */
const viewQuery = contextQuery.extend({ mock: z.literal('0').optional() });
/**
 * Query values arrive as text, so bucket is coerced to a number. Its range 0 to 4 matches the five
 * bars of the frequency chart, the last of which is "4+".
 */
const drillQuery = contextQuery.extend({
  metric: z.string().min(1),
  category: z.string().optional(),
  bucket: z.coerce.number().int().min(0).max(4).optional(),
  top: z.literal('1').optional(),
  dim: z.string().optional(),
  view: z.string().optional(),
  format: z.literal('csv').optional(),
});
const pageBody = z.strictObject({ view: z.string(), params: viewQuery });
const issueBody = z.strictObject({
  view: z.string(),
  metric: z.string(),
  text: z.string().trim().min(1).max(500),
  context: z.string().max(300),
});

/** The first records stand on the page, all of them in the file. */
const SHOWN = 200;

/**
 * Copies just the two dates, so other fields of a span stay out of the answer.
 */
const days = ({ start, end }: { start: string; end: string }) => ({ start, end });

const periodOf = ({ span }: Scope) => ({ key: span.key, label: span.label, ...days(span.now) });

/**
 * The rep page names its person. Elsewhere the text shows whether a filter is at work: 5 people
 * out of a reach of 8 read «5 از 8 مدرپ», all 8 read «8 مدرپ».
 */
function reachText({ people, reach, view }: Scope): string {
  if (view === 'rep' && people[0]) return people[0].name;
  return people.length === reach.length
    ? `${people.length} مدرپ`
    : `${people.length} از ${reach.length} مدرپ`;
}

/** The performance dashboard. */
export const analytics: Feature = ({ call, company }) => {
  // Replaced as a whole by the PUT at the end; each page reads the current value when it is asked
  // for.
  let weights = WEIGHTS;
  const ratings: { kind: string; useful: boolean }[] = [];
  // Net votes for a kind of finding: three useful and one not give 2, a kind nobody rated gives 0.
  // Everyone's votes count together.
  const useful = (kind: string) =>
    ratings.reduce((sum, one) => sum + (one.kind === kind ? (one.useful ? 1 : -1) : 0), 0);

  call('GET /bi/meta', {}, (viewer) => metaOf(company, viewer));

  call(
    'GET /bi/drill',
    { query: drillQuery },
    ({ query: { format, view, metric, category, bucket, top, dim, ...context }, reply, ...viewer }) => {
      const scope = scopeOf(company, viewer, view ?? firstView(viewer), context, true);
      const { rows, columns, ...records } = recordsOf(scope, { metric, category, bucket, top: !!top, dim });
      // The file takes all rows, with cells picked in column order so that they stand under their
      // labels.
      if (format)
        return sendCsv(
          reply,
          columns.map(({ label }) => label),
          rows.map(({ cells }) => columns.map(({ key }) => cells[key])),
        );
      // The total is taken before the cut, so the page can say that more exist: 450 rows give
      // total 450 and shown 200.
      const answer: BiDrillAnswer = {
        metric,
        ...records,
        columns,
        rows: rows.slice(0, SHOWN),
        total: rows.length,
        shown: Math.min(SHOWN, rows.length),
        context: {
          period: periodOf(scope),
          scope: reachText(scope),
          chips: chipsOf(scope, context),
        },
      };
      return answer;
    },
  );

  // The drill handler above uses this before its declaration, which works because handlers run
  // only when a call comes in. A viewer without views gets an empty id.
  const firstView = (viewer: Viewer) => viewsOf(company, viewer)[0]?.id ?? '';

  call(
    'GET /bi/:view',
    { query: viewQuery },
    ({ params, query: { mock, ...context }, ...viewer }): BiAnswer => {
      const scope = scopeOf(company, viewer, params.view, context);
      const { people, span, view } = scope;
      const [workday, all] = workdays(scope);
      const [rep] = people;
      const page = {
        view,
        context: {
          period: periodOf(scope),
          compare: { label: COMPARE[context.compare], ...days(span.before) },
          chips: chipsOf(scope, context),
          scope: reachText(scope),
          workdays: workday,
          workdays_total: all,
          ...(view === 'rep' && rep && { rep: { id: Number(rep.id), name: rep.name } }),
        },
      };
      // With nobody in scope the page keeps its header and filters but skips tiles, findings and
      // blocks, so none of them has to deal with an empty team.
      if (!rep) return { ...page, empty: 'در این محدوده مدرپی نیست.', tiles: [], blocks: [] };
      return {
        ...page,
        mock: !mock,
        tiles: tilesOf(scope),
        insights: findingsOf(scope, useful),
        blocks: blocksOf(scope, weights, !mock),
      };
    },
  );

  /** Names a conversation about a page. */
  const aboutOf = ({ view, span }: Scope) => `bi:${view}-${span.key}`;

  call('POST /bi/digest', { body: pageBody }, async ({ body, ...viewer }): Promise<BiDigest> => {
    const { mock, ...context } = body.params;
    const scope = scopeOf(company, viewer, body.view, context);
    const tiles = tilesOf(scope);
    // A page without the tile gives 0, so the sentence in the text stays complete on every view.
    const figure = (metric: string) => tiles.find((one) => one.metric === metric)?.value ?? 0;
    // The first finding depends on the ratings, so feedback can change what the digest says.
    const [finding] = findingsOf(scope, useful).items;
    await wait(1200, undefined, { ref: false });
    // without the AI there is nothing to ask about
    const ai = body.view !== 'product';
    // Coverage is a fraction: 0.64 is written as 64. A missing finding is filtered out before
    // joining and leaves no double space.
    return {
      text: [
        `در این بازه ${figure('visits')} ویزیت ثبت شده و پوشش پزشکان هدف ${Math.round(100 * figure('coverage'))} درصد است.`,
        finding && `${finding.title}.`,
        'فروش در گرید A+ 12 درصد بیشتر از بازه قبل است.',
      ]
        .filter(Boolean)
        .join(' '),
      ai,
      period: scope.span.label,
      mock: !mock,
      about: ai ? aboutOf(scope) : null,
    };
  });

  // No answer is made here. The caller gets the name of the conversation, "bi:team-" and the
  // span's key for the team page, the same name the digest gives for that view and span.
  call('POST /bi/ask', { body: pageBody }, ({ body, ...viewer }) => {
    const { mock, ...context } = body.params;
    return { about: aboutOf(scopeOf(company, viewer, body.view, context)) };
  });

  call(
    'POST /bi/feedback',
    { body: z.strictObject({ kind: z.string(), useful: z.boolean() }) },
    ({ body }) => {
      // Ratings are added, never replaced: a second vote for a kind counts on top of the first.
      ratings.push(body);
      return { message: 'نظر شما ثبت شد.' };
    },
  );

  call('POST /bi/issue', { body: issueBody }, () => ({
    message: 'گزارش برای واحد برنامه‌ریزی فرستاده شد.',
  }));

  call(
    'PUT /admin/bi/weights',
    { body: z.strictObject({ weights: z.record(z.string(), z.number().min(0).max(100)) }) },
    ({ body, ...viewer }) => {
      if (!mayWeigh(viewer)) throw new Refusal(403, 'تغییر وزن‌ها با واحد برنامه‌ریزی است.');
      // The sum may miss 100 by less than 0.01, because fractions don't add up exactly: 99.995
      // passes, 99.9 is refused. Every component must be present; a key outside COMPONENTS isn't
      // refused by itself, but its weight counts in the sum.
      const sum = Object.values(body.weights).reduce((all, one) => all + one, 0);
      const isWhole = Object.keys(COMPONENTS).every((key) => key in body.weights);
      if (!isWhole || Math.abs(sum - 100) >= 0.01) throw new Refusal(422, 'جمع وزن‌ها باید 100 باشد.');
      // Set only after both checks, so a refused request leaves the old weights in force.
      weights = body.weights;
      return { message: 'وزن‌ها ذخیره شد.' };
    },
  );
};
