import { useState } from 'react';
import { changedFields, isSame, useTyped } from '@/core/newest';
import { useAsked } from '@/periods/forms';
import type { GradeRulesData, WorkloadEstimate } from './GradeRules';
import { formOfParts, isSamePart, partsOfForm } from './ruleParts';
import { errorOf, formOf, type RulesForm, toRules } from './rulesForm';

const ESTIMATE_MS = 700;

/** The rules as they are being changed, and the workload that they would cause. */
export function useRulesForm({ rules, estimate }: GradeRulesData) {
  const typed = useTyped(partsOfForm(formOf(rules)), isSamePart);
  const { isChanged } = typed;
  const form = formOfParts(typed.form);
  const [applyNow, setApplyNow] = useState(false);
  const [last, setLast] = useState(rules);
  if (!isSame(rules, last)) {
    setLast(rules);
    // saved, or nothing of it is left to save
    if (!isChanged) setApplyNow(false);
  }

  const errors = { visits: errorOf(form, 'per_month'), weights: errorOf(form, 'weights') };
  const asked = useAsked<WorkloadEstimate>(
    '/admin/grade-rules/estimate',
    isChanged && !errors.visits ? JSON.stringify(toRules(form, rules)) : '',
    ESTIMATE_MS,
  );
  return {
    form,
    typed,
    set: (part: Partial<RulesForm>) =>
      typed.set(changedFields(typed.form, partsOfForm({ ...form, ...part }))),
    applyNow,
    setApplyNow,
    errors,
    isChanged,
    load: isChanged ? (asked.latest?.answer ?? estimate) : estimate,
    isCounting: asked.isAsking,
  };
}

export type RulesFormHandle = ReturnType<typeof useRulesForm>;
