/*
 * Serves the routes with which record types are listed, drafted, compared, published, retired and
 * given targets. Editing works on a draft beside the published version: a save replaces the draft,
 * the changes route compares the two, and publishing hands the draft to publishDraft. Saving and
 * publishing must send back the revision that the client last read, or they are refused with 409.
 * Reading is closed to reps and changing needs an editing level; apart from targets, each change
 * also adds a line to the history.
 */
import { z } from 'zod';
import { checkSpec } from '@/builder/spec/checkSpec';
import type { TypeCatalogue } from '@/builder/TypeCatalogue';
import { fa } from '@/core/format';
import type { TypeSpec } from '@/records/definitions/types';
import type { Viewer } from '../../company/people/people';
import { isRep } from '../../company/people/people';
import { described, publishDraft, restore, retire, touch } from '../../company/records/recordTypes';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { COUNTS, catalogue, kinds, LISTS } from './catalogue';
import { changesOf } from './changesOf';
import { detailOf, levelOf, listedType, revOf, storedType, wrongKind } from './detail';
import { makeHistory } from './history';
import { stepTest } from './stepTest';

/**
 * The same numbers bound the schemas below and are sent to the client with the type list, so both
 * sides work with one set of limits.
 */
const LIMITS: TypeCatalogue['limits'] = { fields: 20, name: 60, label: 80, help: 200 };

const rev = z.string();

/** Whatever else stands in a definition is kept: the app may not know it. */
const spec = z.looseObject({
  name: z.string().max(LIMITS.name),
  lines: z.array(z.string()),
  counts: z.string().nullable(),
  fields: z.array(
    z.looseObject({
      key: z.string().min(1),
      kind: z.string(),
      label: z.string().max(LIMITS.label),
      help: z.string().max(LIMITS.help).nullish(),
    }),
  ),
  steps: z.array(z.looseObject({ id: z.string(), step: z.string() })),
});

/** What the company records, and how: the planning unit makes and changes it, managers read it. */
export const builder: Feature = (ground) => {
  const { call, company } = ground;
  const { definitions } = company;
  const history = makeHistory(definitions);
  // Numbers the codes of new types: own1, own2 and so on. It lives only as long as this feature
  // instance.
  let made = 0;

  // Turns an unknown code into a 404, so the handlers below can use the result without a check. In
  // that result draft and latest may each be missing.
  function find(code: string) {
    const stored = storedType(company, code);
    if (!stored) throw new Refusal(404, 'این نوع پیدا نشد.');
    return stored;
  }

  function mayEdit(viewer: Viewer) {
    if (!levelOf(viewer)) throw new Refusal(403, 'انواع و فرم‌ها را واحد برنامه‌ریزی تغییر می‌دهد.');
  }

  // Handlers call this after find, so an unknown code gives 404 and only a known one can give 409.
  function judgeRev(code: string, known: string) {
    if (known !== revOf(company, code))
      throw new Refusal(409, 'همکاری این نوع را در این میان تغییر داده است.');
  }

  call('GET /admin/types', {}, (viewer): TypeCatalogue => {
    readersOnly(viewer);
    // A published type with a draft stands in both lists; the Set keeps it from being listed
    // twice.
    const codes = new Set([...definitions.published, ...definitions.drafts].map(({ code }) => code));
    const types = [...codes].map((code) => listedType(company, find(code)));
    const templates = types.filter(({ code }) => ['training', 'request', 'visit'].includes(code));
    return {
      can_edit: levelOf(viewer) !== null,
      level: levelOf(viewer),
      types,
      templates: templates.map(({ code, name, family, icon, colour }) => ({
        code,
        name,
        family,
        icon,
        colour,
        ready: code !== 'visit',
      })),
      catalogue,
      kinds,
      lists: Object.keys(definitions.lists).map((code) => ({ code, name: LISTS[code] ?? code })),
      limits: LIMITS,
      colours: ['neutral', 'blue', 'green', 'amber', 'red', 'teal', 'violet'],
      lines: company.lines.filter(({ active }) => active).map(({ name }) => name),
      counts: Object.entries(COUNTS).map(([key, label]) => ({ key, label })),
    };
  });

  call('GET /admin/types/:code', {}, ({ params, ...viewer }) => {
    readersOnly(viewer);
    return detailOf(company, find(params.code), viewer, history);
  });

  call(
    'POST /admin/types',
    { body: z.strictObject({ template: z.string(), name: z.string().trim().min(1).max(LIMITS.name) }) },
    ({ body: { template, name }, ...viewer }) => {
      mayEdit(viewer);
      // Any stored code will do as a template, not just those that the list route names, but it
      // needs a published version to copy from.
      const { latest } = find(template);
      if (!latest) throw new Refusal(422, 'از روی نوعی که منتشر نشده است ساخته نمی‌شود.');
      made += 1;
      const code = `own${made}`;
      // Version 0 marks a type that has not been published, so its first publishing becomes
      // version 1. The copied description is cleared, since it spoke of the template.
      const draft = { ...latest, code, version: 0, sort: 200 };
      definitions.drafts.push(described(draft, { ...latest.spec, name, description: undefined }));
      touch(definitions, code);
      history.add(code, { what: 'created', detail: template, by: viewer.person.name });
      return { message: `پیش‌نویس «${name}» ساخته شد.`, code };
    },
  );

  call(
    'PUT /admin/types/:code',
    { body: z.strictObject({ spec, rev }) },
    ({ params: { code }, body, ...viewer }) => {
      mayEdit(viewer);
      const { type, latest } = find(code);
      judgeRev(code, body.rev);
      // The schema checks only part of a definition and lets the rest through, so the cast is a
      // promise to the compiler; checkSpec and wrongKind judge the content next. Only the first
      // problem is reported.
      const sent = body.spec as unknown as TypeSpec;
      const problem = checkSpec(sent, catalogue, LIMITS.fields, type.base)[0]?.text ?? wrongKind(sent);
      if (problem) throw new Refusal(422, problem);
      // The draft carries the number of the version it builds on: 3 if version 3 is the latest, 0
      // if there is none.
      const draft = { ...type, version: latest?.version ?? 0, spec: sent };
      // Taking out the old draft before adding the new one leaves one draft for each code, however
      // often it is saved.
      definitions.drafts = [
        ...definitions.drafts.filter((one) => one.code !== code),
        // what was never published is known by its newest name
        latest ? draft : described(draft, sent),
      ];
      touch(definitions, code);
      history.add(code, { what: 'draft', by: viewer.person.name });
      return { message: 'پیش‌نویس ذخیره شد.' };
    },
  );

  call('DELETE /admin/types/:code/draft', {}, ({ params: { code }, ...viewer }) => {
    mayEdit(viewer);
    const { draft, latest } = find(code);
    if (!draft) throw new Refusal(404, 'پیش‌نویسی نیست.');
    // Compares by identity, so find must hand out the very object that stands in drafts, not a
    // copy.
    definitions.drafts = definitions.drafts.filter((one) => one !== draft);
    touch(definitions, code);
    history.add(code, { what: 'discarded', by: viewer.person.name });
    return { message: latest ? 'پیش‌نویس کنار گذاشته شد.' : `«${draft.name}» حذف شد.` };
  });

  // Registers one route for each action. Retiring needs the status published and restoring needs
  // retired, so a repeated or outdated click gives 409 instead of acting twice. The history word
  // is the action with a d added: retired, restored.
  for (const action of ['retire', 'restore'] as const)
    call(`POST /admin/types/:code/${action}`, {}, ({ params: { code }, ...viewer }) => {
      mayEdit(viewer);
      const { type, status } = find(code);
      if (status !== (action === 'retire' ? 'published' : 'retired'))
        throw new Refusal(409, 'وضعیت این نوع در این میان عوض شده است.');
      (action === 'retire' ? retire : restore)(definitions, code);
      history.add(code, { what: `${action}d`, by: viewer.person.name });
      return { message: `«${type.name}» ${action === 'retire' ? 'بازنشسته شد' : 'برگردانده شد'}.` };
    });

  call('GET /admin/types/:code/changes', {}, ({ params: { code }, ...viewer }) => {
    readersOnly(viewer);
    const { draft, latest } = find(code);
    if (!draft) throw new Refusal(404, 'پیش‌نویسی برای انتشار نیست.');
    // The revision goes out with the comparison, so publishing can send it back and is refused if
    // the type has moved on since the person saw these changes. A first draft is compared with
    // undefined.
    return { ...changesOf(latest?.spec, draft.spec), rev: revOf(company, code) };
  });

  call(
    'POST /admin/types/:code/publish',
    { body: z.strictObject({ rev }) },
    ({ params: { code }, body, ...viewer }) => {
      mayEdit(viewer);
      const { draft, latest, status } = find(code);
      judgeRev(code, body.rev);
      if (!draft) throw new Refusal(404, 'پیش‌نویسی برای انتشار نیست.');
      if (status === 'retired') throw new Refusal(422, 'نوع بازنشسته منتشر نمی‌شود.');
      publishDraft(definitions, draft);
      // A first publishing counts from 0 and gives 1; after version 3 it gives 4. This number
      // serves the history and the message.
      const version = (latest?.version ?? 0) + 1;
      history.add(code, { what: 'published', version, by: viewer.person.name });
      return { message: `نسخه ${fa(version)} «${draft.spec.name}» منتشر شد.` };
    },
  );

  call(
    'PUT /admin/types/:code/target',
    { body: z.strictObject({ line: z.string(), target: z.number().int().min(0).max(9999) }) },
    ({ params: { code }, body: { line, target }, ...viewer }) => {
      mayEdit(viewer);
      find(code);
      if (!company.lines.some(({ name }) => name === line)) throw new Refusal(422, 'این لاین پیدا نشد.');
      // Only the named line changes; targets of the other lines are carried over. Clearing a
      // target stores 0 and does not remove the key, and the message then says that the line has
      // none.
      definitions.targets[code] = { ...definitions.targets[code], [line]: target };
      touch(definitions, code);
      return { message: target ? `هدف ${line} ${fa(target)} شد.` : `${line} دیگر هدفی ندارد.` };
    },
  );

  stepTest(ground);
};

function readersOnly(viewer: Viewer) {
  if (isRep(viewer)) throw new Refusal(403, 'این بخش برای مدیران است.');
}
