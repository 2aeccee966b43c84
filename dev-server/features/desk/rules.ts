/*
 * Shows and changes the rules for automatic decisions, which can be set for the company, a line or
 * a rep. A value or lock is stored per scope and key in company.autoRules, and what holds at a
 * scope is worked out over its levels by ruleAt. Reading goes through judgeScope and then toldRule
 * for each definition; previewing and saving go through judge, which checks access, locks and
 * strictness before anything is changed.
 */
import { z } from 'zod';
import { fa, localStampSeconds } from '@/core/format';
import {
  type AutoRule,
  type AutoRulesData,
  type RuleChange,
  type RuleScope,
  showValue,
} from '@/desk/rules/AutoRule';
import type { Company } from '../../company/company';
import {
  definitions,
  GROUPS,
  levelsOf,
  ruleAt,
  storedAt,
  strictness,
} from '../../company/decisions/autoRules';
import { isLateGrace } from '../../company/decisions/lateGrace';
import { DECIDED } from '../../company/decisions/ruled';
import { isRep, teamOf, type Viewer } from '../../company/people/people';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';

/**
 * A null value is allowed on purpose: it stands for dropping the scope's own value.
 */
const change = z.strictObject({
  scope: z.enum(['company', 'line', 'rep']),
  scope_id: z.string(),
  key: z.string(),
  value: z.union([z.boolean(), z.number().int(), z.string(), z.null()]),
});
/**
 * Only saving accepts lock; the preview uses the strict base object and refuses a body that has
 * one.
 */
const written = change.extend({ lock: z.boolean().optional() }) satisfies z.ZodType<RuleChange>;

const LEVELS = { company: 'شرکت', line: 'لاین', rep: 'مدرپ' };

/** The rules by which the server decides in a manager's place. */
export const autoRules: Feature = ({ call, company }) => {
  const query = z.strictObject({ line: z.string().optional(), rep: z.string().optional() });
  call('GET /admin/auto-rules', { query }, ({ query: { line, rep }, ...viewer }): AutoRulesData => {
    // A rep takes precedence when a line is given too. The leading R is stripped because people's
    // ids lack it: R12 becomes 12.
    const scope: RuleScope = rep
      ? { scope: 'rep', scope_id: rep.replace(/^R/, '') }
      : line
        ? { scope: 'line', scope_id: line }
        : { scope: 'company', scope_id: 'company' };
    // Runs before anything is collected, as it is also the access check: it throws for reps and
    // for lines or people outside the viewer's reach.
    const name = judgeScope(company, viewer, scope);
    // What still waits for a manager, for the three kinds counted here; other kinds in DECIDED
    // fall back to 0 below.
    const waits: Record<string, number> = {
      visit: company.visits.filter(({ review }) => review === 'pending').length,
      month: company.monthPlans.filter(({ status }) => status === 'submitted').length,
      selection: company.selections.filter(({ status }) => status === 'submitted').length,
    };
    // Reversed decisions don't count as accepted by the rules.
    const ruled = company.decisions.filter(({ reversed_at }) => !reversed_at);
    const waiting = Object.values(waits).reduce((sum, one) => sum + one, 0);
    return {
      target: { level: scope.scope, id: scope.scope_id, name },
      lines: company.lines.map(({ id, name: called, unit }) => ({
        id,
        name: called,
        unit,
        reps: company.people.filter((one) => one.role === 'rep' && one.line?.id === id).length,
      })),
      groups: GROUPS,
      rules: definitions.map(({ key }) => toldRule(company, viewer, scope, key)),
      can_edit: mayEdit(viewer, scope),
      late_grace: {
        active: isLateGrace(company),
        text: 'تا پایان مهلت، ویزیت‌های با تأخیر منتظر مدیر نمی‌مانند.',
      },
      preview: {
        text: `${fa(ruled.length)} مورد را قواعد پذیرفتند و ${fa(waiting)} مورد به مدیر رسید.`,
        by_kind: Object.fromEntries(
          Object.entries(DECIDED).map(([kind, label]) => {
            const after = waits[kind] ?? 0;
            // before is what a manager would have had without the rules: 3 visits waiting and 5
            // accepted by rule give after 3 and before 8. These counts cover the whole company,
            // not the chosen scope.
            return [kind, { label, after, before: after + ruled.filter((one) => one.kind === kind).length }];
          }),
        ),
      },
      fixed: [
        { label: 'موقعیت ساختگی', why: 'موقعیت گوشی دستکاری شده است.' },
        { label: 'عارضه دارویی', why: 'گزارش آن ظرف ۲۴ ساعت با مدیر است.' },
      ],
    };
  });

  call('POST /admin/auto-rules/preview', { body: change }, ({ body, ...viewer }) => {
    judge(company, viewer, body);
    return { text: 'در ۳۰ روز گذشته ۴ مورد دیگر بی‌تصمیم مدیر پذیرفته می‌شد.' };
  });

  call('PUT /admin/auto-rules', { body: written }, ({ body, ...viewer }) => {
    judge(company, viewer, body);
    const { scope, scope_id, key, value, lock } = body;
    // Has to be read before the old entry is filtered out, since the new one takes over its value
    // or its lock.
    const before = storedAt(company, body, key);
    const stamp = { by: viewer.person.id, at: localStampSeconds(Date.now()) };
    // Dropping the old entry by identity keeps one entry per scope and key; when there was none,
    // nothing is removed.
    company.autoRules = company.autoRules.filter((one) => one !== before);
    // One save changes either the value or the lock, never both. Without lock the value is written
    // and the existing lock kept, and null leaves value off the entry, so toldRule no longer sees
    // an own value. With lock, the value in the body is ignored and the stored one stays.
    company.autoRules.push({
      scope,
      scope_id,
      key,
      ...stamp,
      ...(lock === undefined
        ? { locked: before?.locked, ...(value !== null && { value }) }
        : { value: before?.value, locked: lock }),
    });
    // Compared with undefined because false is a real request here: it takes the lock off.
    if (lock !== undefined) return { message: lock ? 'قاعده قفل شد.' : 'قفل قاعده برداشته شد.' };
    return { message: 'قاعده ذخیره شد.' };
  });
};

/**
 * Company rules are the admin's; for lines and reps this lets anyone through, since judgeScope has
 * already settled who may reach them.
 */
const mayEdit = ({ person }: Viewer, { scope }: RuleScope) => person.role === 'admin' || scope !== 'company';

/** The name of the line or rep, if the viewer may look at its rules. */
function judgeScope(company: Company, viewer: Viewer, { scope, scope_id }: RuleScope): string | null {
  // Reps are refused outright, even those who hold delegated tasks.
  if (isRep(viewer)) throw new Refusal(403, 'قواعد خودکار برای مدیران است.');
  // Null means there is no name to show, not a refusal: any manager may look at the company's
  // rules.
  if (scope === 'company') return null;
  if (scope === 'rep') {
    const rep = teamOf(company, viewer).find(({ id }) => id === scope_id);
    if (!rep) throw new Refusal(404, 'این مدرپ در تیم شما نیست.');
    return rep.name;
  }
  const { role, leads } = viewer.person;
  // An admin can reach every line, others just those in their own leads. The ids are compared as
  // strings because the scope carries text.
  const line = (role === 'admin' ? company.lines : leads).find(({ id }) => String(id) === scope_id);
  if (!line) throw new Refusal(404, 'این لاین به شما سپرده نشده است.');
  return line.name;
}

/**
 * Guards against keys that match no definition, so a save can't store an entry for a rule that
 * doesn't exist.
 */
function definitionOf(key: string) {
  const found = definitions.find((one) => one.key === key);
  if (!found) throw new Refusal(404, 'این قاعده پیدا نشد.');
  return found;
}

/** The lock that holds at a level, from there or from above. */
const lockOf = (company: Company, scope: RuleScope, key: string) =>
  levelsOf(scope, company.people)
    .map((level) => storedAt(company, level, key))
    .find((stored) => stored?.locked);

/**
 * Throws if the viewer may not make this change and returns nothing otherwise, so callers must run
 * it before touching company.autoRules. The order decides which refusal is seen: reach, unknown
 * key, company scope, then lock rights. An admin stops there, and the checks on locks and
 * strictness bind managers only.
 */
function judge(company: Company, viewer: Viewer, { scope, scope_id, key, value, lock }: RuleChange) {
  const level = { scope, scope_id };
  judgeScope(company, viewer, level);
  const definition = definitionOf(key);
  const isAdmin = viewer.person.role === 'admin';
  if (!mayEdit(viewer, level)) throw new Refusal(403, 'قواعد شرکت را ادمین تغییر می‌دهد.');
  if (lock !== undefined && !isAdmin) throw new Refusal(403, 'قفل قاعده با ادمین است.');
  if (isAdmin) return;
  // A lock at any level of the scope blocks the change, so a locked company rule also holds for a
  // line or a rep.
  if (lockOf(company, level, key)) throw new Refusal(409, 'ادمین این قاعده را قفل کرده است.');
  // Only the first of the levels is used, so the limit is what holds there and not what a level in
  // between has set.
  const above = ruleAt(company, levelsOf(level, company.people).slice(0, 1), definition);
  // Equal strictness passes: against a limit of 3, a value scoring 2 is refused while 3 or 4 is
  // accepted. Null skips the test, because it drops the own value instead of loosening the rule.
  if (value !== null && strictness(definition, value) < strictness(definition, above.value))
    throw new Refusal(
      422,
      `این مقدار آسان‌گیرتر از تنظیم ادمین (${showValue({ ...definition }, above.value)}) است.`,
    );
}

function toldRule(company: Company, viewer: Viewer, scope: RuleScope, key: string): AutoRule {
  // Takes value, strict and isFree off so that spreading definition into the answer doesn't send
  // them; the calls below fetch the full definition again.
  const { value: _, strict: __, isFree, ...definition } = definitionOf(key);
  const levels = levelsOf(scope, company.people);
  const { value, from } = ruleAt(company, levels, definitionOf(key));
  // Leaves out the last level to get what would hold without a value of the scope's own, shown as
  // the inherited one.
  const above = ruleAt(company, levels.slice(0, -1), definitionOf(key));
  // Looks at this very scope alone, unlike ruleAt, so it tells an own value from an inherited one.
  // An entry that holds just a lock has no value and doesn't count as own.
  const own = storedAt(company, scope, key);
  const lock = lockOf(company, scope, key);
  const isAdmin = viewer.person.role === 'admin';
  const nameOf = (id: string) => company.people.find((one) => one.id === id)?.name;
  const lineOf = (id: string) => company.lines.find((one) => String(one.id) === id)?.name;
  // editable reflects locks only, while the right to edit the scope itself is sent once for the
  // page as can_edit. set_by is filled for a line with its own value, and adds a reason when a
  // lock is in force. lock_here is about this scope, whereas locked describes the lock that
  // applies, which may come from another level.
  return {
    ...definition,
    value,
    value_fa: showValue(definition, value),
    editable: isAdmin || !lock,
    own: own?.value !== undefined,
    inherited_fa: showValue(definition, above.value),
    updated_at: own?.at,
    source: from
      ? {
          level: from.scope,
          label: from.scope === 'line' ? `لاین ${lineOf(from.scope_id)}` : LEVELS[from.scope],
        }
      : { level: 'default', label: 'پیش‌فرض زلوان' },
    set_by:
      scope.scope === 'line' && own?.value !== undefined
        ? [
            {
              owner: own.by,
              owner_fa: 'مدیر لاین',
              by: nameOf(own.by),
              value_fa: showValue(definition, own.value),
              at: own.at,
              why: lock && 'تا قفل ادمین هست، این مقدار اعمال نمی‌شود',
            },
          ]
        : undefined,
    lockable: isAdmin && !isFree,
    lock_here: !!own?.locked,
    locked: lock && {
      level: lock.scope,
      label: lineOf(lock.scope_id),
      by: nameOf(lock.by),
      at: lock.at,
    },
  };
}
