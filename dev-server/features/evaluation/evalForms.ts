import { z } from 'zod';
import { localStampSeconds } from '@/core/format';
import type { EvalFormBody, EvalFormsPage, EvalFormVersion, EvalSpec } from '@/evaluation/EvalForm';
import { isRep, type Viewer } from '../../company/people/people';
import { currentOf, defaultSpec, type StoredForm } from '../../company/visits/evalForms';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { formOf } from './evaluationOf';

const key = z.string().min(1).optional();
const label = z.string().trim().min(1);

export const evalFormBody = z.strictObject({
  code: z.string(),
  title: z.string().max(120),
  line: z.string(),
  ctype: z.enum(['doctor', 'pharmacy', 'center']),
  spec: z.strictObject({
    dims: z
      .array(
        z.strictObject({
          key,
          label: label.max(80),
          weight: z.number().positive().max(100),
          criteria: z
            .array(z.strictObject({ key, label: label.max(120) }))
            .min(1)
            .max(8),
        }),
      )
      .min(1)
      .max(10),
    levels: z
      .array(z.tuple([z.number().min(0).max(100), label.max(30)]))
      .min(2)
      .max(6),
  }),
}) satisfies z.ZodType<EvalFormBody>;

/** The forms with which double visits are evaluated. The planning unit changes them, managers look at them. */
export const evalForms: Feature = ({ call, company }) => {
  const active = () => company.evalForms.filter(({ retired }) => !retired);

  function formBy(code: string): StoredForm {
    const form = active().find((one) => one.code === code);
    if (!form) throw new Refusal(404, 'این فرم پیدا نشد یا کنار گذاشته شده است.');
    return form;
  }

  call('GET /admin/eval-forms', {}, (viewer): EvalFormsPage => {
    managersOnly(viewer);
    return {
      forms: active().map((form) => formOf(company, form, currentOf(form).version)),
      default_spec: defaultSpec,
      ctypes: { doctor: 'پزشک', pharmacy: 'داروخانه', center: 'بیمارستان و مرکز' },
      lines: company.lines.map(({ name }) => name),
      rep_sees: company.settings.repSeesScores,
    };
  });

  call(
    'GET /admin/eval-forms/:code/versions',
    {},
    ({ params, ...viewer }): { versions: EvalFormVersion[] } => {
      managersOnly(viewer);
      const { code, versions } = formBy(params.code);
      return {
        versions: versions.toReversed().map((one, at) => ({
          ...one,
          active: at === 0,
          evaluations: company.evaluations.filter(
            (each) => each.code === code && each.version === one.version && each.status === 'final',
          ).length,
        })),
      };
    },
  );

  call('POST /admin/eval-forms', { body: evalFormBody }, ({ body, ...viewer }) => {
    adminsOnly(viewer);
    const { code, ctype, line, title, spec } = body;
    const sum = spec.dims.reduce((all, { weight }) => all + weight, 0);
    if (Math.abs(sum - 100) > 0.01) throw new Refusal(422, 'جمع وزن‌ها باید ۱۰۰ باشد.');
    const form = code ? formBy(code) : newForm(ctype, line || null);
    const version = (form.versions.at(-1)?.version ?? 0) + 1;
    form.versions.push({
      id: form.versions.length + 1,
      version,
      title: title || 'فرم ارزیابی ویزیت',
      spec: withKeys(form, spec),
      created_at: localStampSeconds(Date.now()).replace('T', ' '),
      by_name: viewer.person.name,
    });
    if (!code) company.evalForms.push(form);
    return { message: code ? `نسخه ${version.toLocaleString('fa')} فرم ذخیره شد.` : 'فرم ساخته شد.' };
  });

  function newForm(ctype: string, line: string | null): StoredForm {
    if (active().some((one) => one.ctype === ctype && one.line === line))
      throw new Refusal(409, 'برای این لاین و نوع مشتری فرم هست؛ همان را ویرایش کنید.');
    return {
      code: `form-${company.evalForms.length + 1}`,
      ctype,
      line,
      retired: false,
      lastKey: 0,
      versions: [],
    };
  }

  call('DELETE /admin/eval-forms/:code', {}, ({ params, ...viewer }) => {
    adminsOnly(viewer);
    const form = formBy(params.code);
    if (form.ctype === 'doctor' && !form.line) throw new Refusal(409, 'فرم پایه کنار گذاشته نمی‌شود.');
    form.retired = true;
    return { message: 'فرم کنار گذاشته شد.' };
  });

  call(
    'PUT /admin/settings/coaching',
    { body: z.strictObject({ on: z.boolean() }) },
    ({ body, ...viewer }) => {
      adminsOnly(viewer);
      company.settings.repSeesScores = body.on;
      return { message: body.on ? 'مدرپ‌ها امتیاز خود را می‌بینند.' : 'امتیاز‌ها از مدرپ‌ها پنهان شد.' };
    },
  );
};

/** What is new gets a key that no part of the form ever had. */
function withKeys(form: StoredForm, { dims, levels }: EvalFormBody['spec']): EvalSpec {
  const known = new Set(
    form.versions.flatMap(({ spec }) =>
      spec.dims.flatMap((dim) => [dim.key, ...dim.criteria.map((one) => one.key)]),
    ),
  );
  const keyed = <Part extends { key?: string }>(part: Part, letter: string) => {
    if (part.key && !known.has(part.key)) throw new Refusal(422, `این فرم بخش «${part.key}» ندارد.`);
    return { ...part, key: part.key ?? `${letter}${++form.lastKey}` };
  };
  return {
    scale: [1, 5],
    dims: dims.map((dim) => ({
      ...keyed(dim, 'd'),
      criteria: dim.criteria.map((one) => keyed(one, 'c')),
    })),
    levels,
  };
}

function managersOnly(viewer: Viewer): void {
  if (isRep(viewer)) throw new Refusal(403, 'این بخش برای مدیران است.');
}

function adminsOnly({ person }: Viewer): void {
  if (person.role !== 'admin') throw new Refusal(403, 'فرم‌ها را واحد برنامه‌ریزی تغییر می‌دهد.');
}
