import { ApiError, api } from '@/core/client';
import type { DoneReply } from '@/core/done';
import { changeRead, readNewest } from '@/core/reads';
import type { GradeRulesBody } from './GradeRules';
import { formOfParts, partsOfForm, type RuleParts } from './ruleParts';
import { errorOf, formOf, toRules } from './rulesForm';
import type { SentGradeRulesData } from './wholeRules';

export interface RulesSave {
  /** Lays what was changed over the rules that hold by now. */
  over: (now: RuleParts) => RuleParts;
  applyNow: boolean;
}

const PATH = '/admin/grade-rules';

/** The rules go back whole, with what colleagues have changed meanwhile. */
export async function saveRules({ over, applyNow }: RulesSave): Promise<DoneReply> {
  const { rules: now } = await readNewest<SentGradeRulesData>(PATH);
  const form = formOfParts(over(partsOfForm(formOf(now))));
  const wrong = errorOf(form, 'per_month') ?? errorOf(form, 'weights');
  if (wrong) throw new ApiError(422, wrong);
  const rules = toRules(form, now);
  const body: GradeRulesBody = { ...rules, apply_now: applyNow };
  const reply = await api.put<DoneReply>(PATH, body);
  // on a bad line the page isn't read again for a while, and would take them for unsaved
  changeRead<SentGradeRulesData>(PATH, {}, (copy) => copy && { ...copy, rules });
  return reply;
}
