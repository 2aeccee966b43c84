import { z } from 'zod';
import { addDays, isoDay, localStampSeconds } from '@/core/format';
import type { EvaluationBody } from '@/evaluation/Evaluation';
import { scoreOf } from '@/evaluation/scores/scoreOf';
import { customerOf, titleOf } from '../../company/customers/customers';
import { addFollowup } from '../../company/customers/followups';
import { notify } from '../../company/people/notifications';
import type { Viewer } from '../../company/people/people';
import { currentOf, formFor } from '../../company/visits/evalForms';
import type { StoredEvaluation } from '../../company/visits/evaluations';
import type { Visit } from '../../company/visits/visits';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { findVisit, wentAlong } from '../visits/findVisit';

export const evaluationBody = z.strictObject({
  scores: z.record(z.string(), z.number().int().min(1).max(5)),
  notes: z.record(z.string(), z.string().min(1).max(300)),
  goal: z.string().max(300),
  strengths: z.string().max(1500),
  coaching: z.string().max(1500),
  agreed_action: z.string().max(500),
  followup_due: z
    .string()
    .regex(/^\d{4}-\d\d-\d\d$/)
    .nullable(),
  final: z.boolean(),
}) satisfies z.ZodType<EvaluationBody>;

/** Double visits: whoever went along says so, and evaluates the rep where there is a form for it. */
export const doubles: Feature = ({ call, company }) => {
  function waitingFor(id: string, viewer: Viewer): Visit {
    const visit = findVisit(company, id, viewer);
    if (!wentAlong(visit, viewer)) throw new Refusal(403, 'شما همراه این ویزیت نبودید.');
    if (visit.double_status !== 'pending')
      throw new Refusal(409, 'این دابل ویزیت پیش‌تر تعیین تکلیف شده است.');
    return visit;
  }

  const tellRep = (visit: Visit, title: string) =>
    notify(company, String(visit.rep_id), { title, link: `/visit/${visit.id}` });

  const titleFor = (visit: Visit) => {
    const customer = customerOf(company, visit);
    return customer ? titleOf(customer) : `ویزیت ${visit.id}`;
  };

  call(
    'POST /visits/:id/double',
    { body: z.strictObject({ ok: z.boolean() }) },
    ({ params, body, ...viewer }) => {
      const visit = waitingFor(params.id, viewer);
      if (body.ok && formFor(company.evalForms, visit))
        throw new Refusal(422, 'این دابل ویزیت با فرم ارزیابی تأیید می‌شود.', { code: 'evaluate' });
      visit.double_status = body.ok ? 'confirmed' : 'rejected';
      company.evaluations = company.evaluations.filter(({ visit_id }) => visit_id !== visit.id);
      tellRep(
        visit,
        `${viewer.person.name} دابل ویزیت ${titleFor(visit)} را ${body.ok ? 'تأیید' : 'رد'} کرد`,
      );
      return { message: body.ok ? 'حضور شما تأیید شد.' : 'دابل ویزیت رد شد و به مدرپ اطلاع داده شد.' };
    },
  );

  call('POST /visits/:id/evaluation', { body: evaluationBody }, ({ params, body, ...viewer }) => {
    if (company.withdrawn.some(({ id }) => String(id) === params.id))
      throw new Refusal(409, 'مدرپ این ویزیت را حذف کرده است.');
    const visit = waitingFor(params.id, viewer);
    const { final, ...answers } = body;
    const me = Number(viewer.person.id);
    const draft = company.evaluations.find((one) => one.visit_id === visit.id && one.evaluator_id === me);
    const form = draft
      ? company.evalForms.find(({ code }) => code === draft.code)
      : formFor(company.evalForms, visit);
    if (!form) throw new Refusal(409, 'برای این ویزیت فرم ارزیابی نیست.');
    const version = draft?.version ?? currentOf(form).version;
    const spec = form.versions.find((one) => one.version === version)?.spec ?? currentOf(form).spec;
    const { total, level, missing } = scoreOf(spec, answers.scores);
    if (final && missing.length > 0) throw new Refusal(422, 'برای ثبت نهایی همه معیار‌ها امتیاز لازم دارند.');

    const at = localStampSeconds(Date.now());
    const evaluation: StoredEvaluation = draft ?? {
      ...answers,
      id: visit.id,
      status: 'draft',
      visit_id: visit.id,
      rep_id: visit.rep_id,
      evaluator_id: me,
      code: form.code,
      version,
      followup_id: null,
      total: null,
      level: '',
      created_at: at,
      updated_at: at,
      final_at: null,
      ack_at: null,
      rep_comment: null,
    };
    if (!draft) company.evaluations.push(evaluation);
    Object.assign(evaluation, answers, { updated_at: at });
    if (!final) return { message: 'پیش‌نویس ارزیابی ذخیره شد.' };

    Object.assign(evaluation, { status: 'final', final_at: at, total, level });
    visit.double_status = 'confirmed';
    if (answers.agreed_action) {
      const { rep_id, ctype, cid, id: visit_id } = visit;
      const action = answers.agreed_action;
      const due = answers.followup_due ?? addDays(isoDay(), 14);
      const task = addFollowup(company.followups, { rep_id, ctype, cid, visit_id, action, due });
      Object.assign(evaluation, { followup_id: task.id, followup_due: due });
    }
    tellRep(visit, `ارزیابی دابل ویزیت ${titleFor(visit)} ثبت شد`);
    return { message: 'ارزیابی ثبت شد و دابل ویزیت تأیید شد.' };
  });

  call(
    'POST /evaluations/:id/ack',
    { body: z.strictObject({ comment: z.string().max(500) }) },
    ({ params, body, person }) => {
      const evaluation = company.evaluations.find(({ id }) => String(id) === params.id);
      if (evaluation?.status !== 'final') throw new Refusal(404, 'این ارزیابی پیدا نشد.');
      if (String(evaluation.rep_id) !== person.id) throw new Refusal(403, 'این ارزیابی برای شما نیست.');
      evaluation.ack_at ??= localStampSeconds(Date.now());
      evaluation.rep_comment = body.comment || null;
      notify(company, String(evaluation.evaluator_id), {
        title: `${person.name} ارزیابی شما را خواند`,
        link: `/visit/${evaluation.visit_id}`,
      });
      return { message: 'تأیید شما ثبت شد.' };
    },
  );
};
