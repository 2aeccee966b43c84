/*
 * Lists the records behind a figure that was tapped on the dashboard. `recordsOf` chooses by the
 * metric and returns a title, columns and rows, some with a sum, a note or a mark for mock data.
 * Everything is drawn from the same scope, so the list follows the filters of the dashboard. Visit
 * metrics share one row layout, and the others build their own from targets, evaluations, messages
 * or sales.
 */
import type { BiDrillAnswer } from '@/analytics/drill/BiDrillAnswer';
import { jdate } from '@/core/format';
import { objectionCategories } from '../../company/customers/messages';
import { isInvalid, isValid, newestFirst, type Visit } from '../../company/visits/visits';
import { METRICS } from './metrics';
import { byCategory, categoryLabel, objectionsOf } from './objections';
import { branchSales, monthSales } from './sales';
import { countedVisits, type Scope, total, visitsOf } from './scope';
import { customerTitle, inBucket, isTop, targetsOf } from './targets';
import { evaluationsOf } from './tiles';

/** What was tapped, beyond the context. */
export interface Tapped {
  /**
   * Matched against the cases of `recordsOf`; a name without a case gets an empty list, not an
   * error.
   */
  metric: string;
  /**
   * Used by objections only; without it all of them are listed, sorted into a category or not.
   */
  category?: string;
  /**
   * A visit bucket for coverage and frequency. 0 is a real bucket, so absence has to be tested
   * with undefined.
   */
  bucket?: number;
  top: boolean;
  /**
   * The label of a dimension on the evaluation form, as `dimsOf` uses it for its keys.
   */
  dim?: string;
}

type Records = Pick<BiDrillAnswer, 'title' | 'columns' | 'rows'> &
  Partial<Pick<BiDrillAnswer, 'sum' | 'note' | 'mock'>>;

/**
 * The columns appear in the order in which the labels are written, and their keys must be those
 * used in `cells`.
 */
const columns = (labels: Record<string, string>) =>
  Object.entries(labels).map(([key, label]) => ({ key, label }));

const WHO = { customer: 'مشتری', day: 'تاریخ', rep: 'مدرپ' };

export function recordsOf(scope: Scope, tapped: Tapped): Records {
  const repOf = (id: string | number) =>
    scope.company.people.find((one) => one.id === String(id))?.name ?? null;
  // Fills exactly the columns of WHO, so the two have to change together.
  const head = (visit: Visit) => ({
    customer: customerTitle(scope, visit),
    day: jdate(visit.checkin),
    rep: repOf(visit.rep_id),
  });
  const linkOf = ({ id }: Visit) => `/visit/${id}`;
  const visits = visitsOf(scope);

  const visitRows = (list: Visit[]): Pick<Records, 'columns' | 'rows'> => ({
    columns: columns({ ...WHO, product: 'محصول', reaction: 'واکنش', detail: 'خلاصه' }),
    rows: list.map((visit) => ({
      cells: {
        ...head(visit),
        product: visit.products.join('، '),
        reaction: visit.reaction,
        detail: visit.summary || null,
      },
      link: linkOf(visit),
    })),
  });

  switch (tapped.metric) {
    case 'visits':
      return { title: 'ویزیت‌ها', ...visitRows(visits) };
    case 'goal':
      return { title: 'ویزیت‌های شمرده در هدف', ...visitRows(newestFirst(countedVisits(scope))) };
    case 'double':
      // A confirmed double visit is listed only if the visit itself is valid as well.
      return {
        title: 'دابل ویزیت‌های تأییدشده',
        ...visitRows(visits.filter((one) => one.double_status === 'confirmed' && isValid(one))),
      };
    case 'invalid':
      return { title: 'ویزیت‌های نامعتبر', ...visitRows(visits.filter(isInvalid)) };
    case 'positive':
      // All recorded reactions are listed, not just the positive ones, since the figure is a share
      // and these are what it is a share of. The note tells the reader so.
      return {
        title: 'واکنش پزشکان',
        note: 'همه واکنش‌های ثبت‌شده؛ مثبت و علاقه‌مند در شاخص شمرده می‌شوند.',
        ...visitRows(visits.filter(({ reaction }) => reaction)),
      };
    case 'objections': {
      // A visit gives one row for each of its objections, so it can appear several times. The sum
      // below ignores the tapped category and leaves out objections without one, so it need not
      // match the number of rows.
      const rows = visits.flatMap((visit) =>
        objectionsOf(visit)
          .filter(({ category }) => !tapped.category || category === tapped.category)
          .map(({ text, category }) => ({
            cells: {
              ...head(visit),
              category: categoryLabel(category),
              product: visit.products.join('، '),
              detail: text,
            },
            link: linkOf(visit),
          })),
      );
      return {
        title: tapped.category
          ? `اعتراض‌ها: ${objectionCategories[tapped.category] ?? tapped.category}`
          : 'اعتراض‌ها',
        sum: byCategory(visits)
          .map(([category, count]) => `${categoryLabel(category)} ${count}`)
          .join('، '),
        columns: columns({ ...WHO, category: 'دسته', product: 'محصول', detail: 'اعتراض' }),
        rows,
      };
    }
    case 'coverage':
    case 'frequency': {
      const { bucket, top } = tapped;
      // Both conditions narrow the list only when they were tapped. Bucket 0 leaves the target
      // doctors without a visit, which is why the title changes for it.
      const doctors = targetsOf(scope).filter(
        (one) => (bucket === undefined || inBucket(one, bucket)) && (!top || isTop(one)),
      );
      return {
        title: bucket === 0 ? 'پزشکان هدف بدون ویزیت' : 'پزشکان هدف',
        columns: columns({ customer: 'پزشک', grade: 'گرید', rep: 'مدرپ', visits: 'ویزیت', last: 'آخرین' }),
        rows: doctors.map(({ doctor, grade, rep, visits: count, last }) => ({
          cells: {
            customer: customerTitle(scope, { ctype: 'doctor', cid: doctor.id }),
            grade: grade || null,
            rep: rep.name,
            visits: String(count),
            last: last ? jdate(last) : null,
          },
          link: `/customer/doctor/${doctor.id}`,
        })),
      };
    }
    case 'evaluations': {
      const dims = dimsOf(scope);
      // Rows run from the lowest score up, so the weakest come first. A missing score counts as
      // 101 in the sort, just above the highest possible 100, and so goes to the end.
      const rows = dims
        .map(({ evaluation, scores }) => {
          // The cast rests on the evaluations of a scope belonging to visits of that same scope;
          // `head` reads the visit without checking.
          const visit = visits.find(({ id }) => id === evaluation.visit_id) as Visit;
          // With a dimension tapped, the score is that dimension's share. A form that lacks the
          // dimension gives null and an empty cell, not 0.
          const own = tapped.dim === undefined ? evaluation.total : (scores[tapped.dim] ?? null);
          return { visit, own, evaluation };
        })
        .sort((one, two) => (one.own ?? 101) - (two.own ?? 101));
      return {
        title: tapped.dim ? `ارزیابی‌ها به ترتیب «${tapped.dim}»` : 'ارزیابی‌های دابل ویزیت',
        columns: columns({ ...WHO, score: tapped.dim ?? 'امتیاز', detail: 'نکته مربیگری' }),
        rows: rows.map(({ visit, own, evaluation }) => ({
          cells: {
            ...head(visit),
            score: own === null ? null : String(Math.round(own)),
            detail: evaluation.coaching,
          },
          link: linkOf(visit),
        })),
      };
    }
    case 'messages': {
      // Counts how often each message was given over all visits. The rows keep the order in which
      // the messages first occur, and have no link because they stand for no single visit.
      const counts = new Map<string, number>();
      for (const message of visits.flatMap(({ messages }) => messages))
        counts.set(message, (counts.get(message) ?? 0) + 1);
      return {
        title: 'پیام‌های ارائه‌شده',
        sum: String(total([...counts.values()])),
        columns: columns({ title: 'پیام', count: 'تعداد' }),
        rows: [...counts].map(([title, count]) => ({ cells: { title, count: String(count) } })),
      };
    }
    case 'sales': {
      const branches = branchSales(scope);
      return {
        title: 'فروش به تفکیک شعبه پخش',
        mock: true,
        sum: money(total(branches.map(({ amount }) => amount))),
        columns: columns({ title: 'شعبه', amount: 'مبلغ (ریال)' }),
        rows: branches.map(({ branch, amount }) => ({ cells: { title: branch, amount: money(amount) } })),
      };
    }
    case 'growth': {
      // A month without a growth figure keeps an empty cell, so it can't be mistaken for 0٪.
      const months = monthSales(scope);
      return {
        title: 'فروش دوازده ماه',
        mock: true,
        sum: money(total(months.map(({ amount }) => amount))),
        columns: columns({ title: 'ماه', amount: 'مبلغ (ریال)', growth: 'رشد' }),
        rows: months.map(({ month, amount, growth }) => ({
          cells: { title: month, amount: money(amount), growth: growth === null ? null : `${growth}٪` },
        })),
      };
    }
    // Metrics without records of their own, such as `pace` and `rx`, end here: they keep their
    // label and mock mark from METRICS, with no rows.
    default:
      return {
        title: METRICS[tapped.metric]?.label ?? 'رکورد‌ها',
        mock: !!METRICS[tapped.metric]?.mock,
        columns: columns(WHO),
        rows: [],
      };
  }
}

/**
 * Sets a comma wherever the digits left to the end divide into threes: 1234567 becomes 1,234,567.
 * \B stops a comma in front of the first digit, as in 123,456.
 */
const money = (rials: number) => String(rials).replace(/\B(?=(\d{3})+$)/g, ',');

/** The evaluations with the share of the highest score that each dimension got, by its label. */
export function dimsOf(scope: Scope) {
  return evaluationsOf(scope).map((evaluation) => {
    // The form is looked up by code and then by the version the evaluation was made with, so its
    // scores are read against the criteria of that time. If either isn't found, `scores` is empty.
    const form = scope.company.evalForms.find(({ code }) => code === evaluation.code);
    const spec = form?.versions.find(({ version }) => version === evaluation.version)?.spec;
    const scores = Object.fromEntries(
      (spec?.dims ?? []).map(({ label, criteria }) => {
        // A criterion nobody scored counts as 0 and lowers the share. With 5 as the highest score,
        // 4 and 3 on two criteria give 100 * 7 / 10 = 70. Math.max keeps a dimension without
        // criteria at 0 instead of dividing by zero.
        const given = criteria.map(({ key }) => evaluation.scores[key] ?? 0);
        return [label, (100 * total(given)) / (5 * Math.max(1, given.length))];
      }),
    );
    return { evaluation, scores };
  });
}
