import { setTimeout as wait } from 'node:timers/promises';
import { z } from 'zod';
import { localStampSeconds } from '@/core/format';
import type { NbaRating, NbaSuggestion } from '@/customers/suggestion';
import { REASONS } from '../../company/ai/pastAdvice';
import { gradeText, titleOf } from '../../company/customers/customers';
import { chipOf } from '../../company/customers/messages';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { findCustomer } from './findCustomer';

export const rating = z.strictObject({
  useful: z.boolean(),
  reason: z.string().nullable(),
  note: z.string().max(300),
}) satisfies z.ZodType<NbaRating>;

/**
 * What the next visit to a doctor should aim at. For an AI that is slow or fails there are faults: `path: '/nba'`
 * with a `delay` or an `answer`.
 */
export const suggestions: Feature = ({ call, company }) => {
  call('GET /nba/:cid', {}, async ({ params, person }): Promise<NbaSuggestion> => {
    const doctor = findCustomer(company, `doctor:${params.cid}`);
    await wait(2000, undefined, { ref: false });
    // a rep presents what the own line sells, first what the doctor is graded in
    const sold = person.line?.products ?? Object.keys(doctor.grades);
    const product = sold.find((one) => doctor.grades[one]) ?? sold[0] ?? null;
    const messages = company.productMessages.filter((one) => one.product === product);
    const last = company.visits.findLast(({ ctype, cid }) => ctype === 'doctor' && cid === doctor.id);
    const open = company.followups.find(
      (one) => one.ctype === 'doctor' && one.cid === doctor.id && !one.done_at,
    );
    const goal = last
      ? `پیگیری گفت‌وگوی قبلی و گرفتن تعهد برای ${product}`
      : `معرفی ${product} به ${titleOf(doctor)}`;
    const sid = company.givenSuggestions.length + 1;
    company.givenSuggestions.push({
      sid,
      rep_id: Number(person.id),
      cid: doctor.id,
      goal,
      product,
      at: localStampSeconds(Date.now()),
      rating: null,
    });
    return {
      goal,
      focus_product: product,
      fallback: company.suggestions === 'rules',
      why: [
        ...(product && doctor.grades[product]
          ? [`گرید ${gradeText(doctor.grades[product])} در ${product}`]
          : []),
        last ? `آخرین واکنش: ${last.reaction ?? 'ثبت نشده'}` : 'هنوز ویزیت نشده است',
      ],
      talking_points: messages.map((one) => `${chipOf(one)}؛ ${one.text}`),
      handle_objection: 'اگر قیمت را بالا دانست، هزینه یک ماه درمان را با رقیب مقایسه کنید.',
      open_followup: open?.action ?? null,
      no_messages: messages.length === 0,
      ...(company.suggestions !== 'unstored' && { sid }),
      reasons: REASONS,
    };
  });

  call('POST /suggestions/:sid/feedback', { body: rating }, ({ params, body }) => {
    const given = company.givenSuggestions.find(({ sid }) => String(sid) === params.sid);
    if (!given) throw new Refusal(404, 'این پیشنهاد پیدا نشد.');
    given.rating = body;
  });
};
