import { ApiError, api } from '@/core/client';
import type { DoneReply } from '@/core/done';
import { readNewest } from '@/core/reads';
import type { GradeRulesBody } from './GradeRules';
import { formOfParts, partsOfForm, type RuleParts } from './ruleParts';
import { errorOf, formOf, toRules } from './rulesForm';
import type { SentGradeRulesData } from './wholeRules';

export interface RulesSave {
  /** Lays what was changed over the rules that hold by now. */
  over: (now: RuleParts) => RuleParts;
  applyNow: boolean;
}

/** The rules go back whole, with what colleagues have changed meanwhile. */
export async function saveRules({ over, applyNow }: RulesSave): Promise<DoneReply> {
  const { rules: now } = await readNewest<SentGradeRulesData>('/admin/grade-rules');
  const form = formOfParts(over(partsOfForm(formOf(now))));
  const wrong = errorOf(form, 'per_month') ?? errorOf(form, 'weights');
  if (wrong) throw new ApiError(422, wrong);
  const body: GradeRulesBody = { ...toRules(form, now), apply_now: applyNow };
  return api.put<DoneReply>('/admin/grade-rules', body);
}
