/*
 * Gives a rep the list of his doctors to grade and takes his answers. Whether a round is open
 * decides the path: in a round the grades are recorded at once and the doctor is marked in
 * round.graded, outside of one they become a request that waits. The list reads both back, the
 * marks as graded and the waiting request as pending.
 */
import { z } from 'zod';
import { localStampSeconds } from '@/core/format';
import type { GradingAnswer, GradingBody, GradingRow, PendingGrade } from '@/periods/grading/GradingRow';
import type { Company } from '../../company/company';
import { type Customer, gradeText, refOf, specialties, titleOf } from '../../company/customers/customers';
import { isRep, type Person, type Viewer } from '../../company/people/people';
import { gradedProducts, gradeFor } from '../../company/periods/gradeRules';
import {
  gradedKey,
  gradingList,
  kolMode,
  openRound,
  recordGrades,
  requestGrades,
  type StoredRound,
  waitingGrades,
} from '../../company/periods/grading';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { findCustomer } from '../customers/findCustomer';

/**
 * Only doctors are accepted, written as doctor: and a whole number, with at least one product. A
 * grade may be null or missing.
 */
export const gradingBody = z.strictObject({
  customer: z.templateLiteral(['doctor:', z.number().int()]),
  items: z
    .array(
      z.strictObject({
        product: z.string(),
        grade: z.string().nullish(),
        kol: z.boolean().nullable(),
      }),
    )
    .min(1),
}) satisfies z.ZodType<GradingBody>;

/** Reps grade their doctors: at once in a round, by way of their manager outside of one. */
export const grading: Feature = ({ call, company }) => {
  const query = z.strictObject({ show: z.enum(['todo', 'all']).optional() });
  call('GET /grading', { query }, ({ query: { show }, ...viewer }): GradingAnswer => {
    const rep = repOf(viewer);
    const round = openRound(company, rep);
    const list = gradingList(company, rep);
    const isGraded = (customer: Customer) => !!round?.graded.has(gradedKey(rep.id, customer));
    const { line } = rep;
    return {
      round: round && { ...pick(round) },
      graded: list.filter(isGraded).length,
      total: list.length,
      rows: list
        .filter((customer) => show !== 'todo' || !isGraded(customer))
        .map((customer) => ({ ...gradingRow(company, rep, customer, round), graded: isGraded(customer) })),
      products: line ? gradedProducts(company, line) : [],
      grades: company.gradeRules.scale,
      kol_mode: kolMode(rep),
    };
  });

  call('POST /grading', { body: gradingBody }, ({ body, ...viewer }) => {
    const rep = repOf(viewer);
    const customer = findCustomer(company, body.customer);
    const { scale } = company.gradeRules;
    // An empty or missing grade passes; anything else has to be on the company's scale.
    const unknown = body.items.find(({ grade }) => grade && !scale.includes(grade));
    if (unknown) throw new Refusal(422, `گرید «${unknown.grade}» در مقیاس شرکت نیست.`);
    // In this mode the answer concerns the doctor and not the product, so all items must agree.
    // Null counts as an answer too: true for one product and null for another makes two and is
    // refused.
    const answers = new Set(body.items.map(({ kol }) => kol));
    if (kolMode(rep) === 'doctor' && answers.size > 1) throw new Refusal(422, 'KOL یک پاسخ برای پزشک است.');
    const waiting = waitingGrades(company, rep, customer);
    // The new answer replaces a request still waiting, in a round as well as outside. This comes
    // after the refusals above, so a rejected body leaves the old request standing.
    if (waiting) waiting.cancelled_at = localStampSeconds(Date.now());
    const round = openRound(company, rep);
    if (round) {
      recordGrades(company, rep, customer, body.items);
      round.graded.add(gradedKey(rep.id, customer));
      return { message: `گرید ${titleOf(customer)} ثبت شد.` };
    }
    requestGrades(company, rep, customer, body.items);
    return { message: 'درخواست تغییر گرید برای مدیر ارسال شد.' };
  });
};

/**
 * Leaves out the set of graded keys, which is for use on this side and is not part of the answer.
 */
const pick = ({ id, title, line, start, end }: StoredRound) => ({ id, title, line, start, end });

function repOf(viewer: Viewer): Person {
  if (!isRep(viewer)) throw new Refusal(403, 'پزشکان را مدرپ گرید می‌کند.');
  return viewer.person;
}

/** What was given since the round began stands apart from the grades of before. */
function gradingRow(company: Company, rep: Person, customer: Customer, round?: StoredRound): GradingRow {
  const products = rep.line ? gradedProducts(company, rep.line) : [];
  // Keeps just the products that have a grade for this customer; a rep without a line has no
  // products and so gets empty records.
  const own = products.flatMap((product) => {
    const known = customer.grades[product];
    return known ? [{ product, ...known }] : [];
  });
  // In a round, a doctor not yet graded has empty grades while ranks still shows what was known
  // before. Once he is marked, or if there is no round, both are filled from the same list.
  const isNew = round ? round.graded.has(gradedKey(rep.id, customer)) : true;
  const grade = gradeFor(company, customer, rep.line);
  return {
    id: refOf(customer),
    title: titleOf(customer),
    specialty: customer.specialty && specialties[customer.specialty],
    grade,
    kol: grade === 'KOL' ? 1 : 0,
    grades: isNew
      ? Object.fromEntries(own.map(({ product, ...one }) => [product, { ...one, kol: one.kol ? 1 : 0 }]))
      : {},
    ranks: Object.fromEntries(own.map(({ product, ...one }) => [product, one.grade ?? gradeText(one)])),
    pending: pendingOf(company, rep, customer),
  };
}

function pendingOf(company: Company, rep: Person, customer: Customer): Record<string, PendingGrade> {
  const items = waitingGrades(company, rep, customer)?.grading ?? [];
  // The default turns a missing grade into null, so each pending product has a definite value.
  // With no request waiting the record is empty.
  return Object.fromEntries(items.map(({ product, grade = null, kol }) => [product, { grade, kol }]));
}
