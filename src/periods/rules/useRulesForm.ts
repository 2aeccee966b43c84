import { useState } from 'react';
import { useAsked } from '@/periods/forms';
import type { GradeRules, GradeRulesData, WorkloadEstimate } from './GradeRules';
import { errorOf, formOf, type RulesForm, rebased, toRules } from './rulesForm';

const ESTIMATE_MS = 700;

/** The rules as they are being changed, and the workload that they would cause. */
export function useRulesForm({ rules, estimate }: GradeRulesData) {
  const [loaded, setLoaded] = useState<GradeRules>(rules);
  const [form, setForm] = useState<RulesForm>(() => formOf(rules));
  const [applyNow, setApplyNow] = useState(false);
  if (rules !== loaded && JSON.stringify(rules) !== JSON.stringify(loaded)) {
    const next = rebased(form, loaded, rules);
    setLoaded(rules);
    setForm(next);
    // saved, or nothing of it is left to save
    if (JSON.stringify(next) === JSON.stringify(formOf(rules))) setApplyNow(false);
  }

  const errors = { visits: errorOf(form, 'per_month'), weights: errorOf(form, 'weights') };
  const body = toRules(form, loaded);
  const text = JSON.stringify(body);
  const loadedText = JSON.stringify(toRules(formOf(loaded), loaded));
  const isChanged = text !== loadedText;
  const asked = useAsked<WorkloadEstimate>(
    '/admin/grade-rules/estimate',
    isChanged && !errors.visits ? text : '',
    ESTIMATE_MS,
  );
  return {
    form,
    loaded,
    set: (part: Partial<RulesForm>) => setForm((now) => ({ ...now, ...part })),
    applyNow,
    setApplyNow,
    errors,
    body,
    isChanged,
    load: isChanged ? (asked.latest?.answer ?? estimate) : estimate,
    isCounting: asked.isAsking,
  };
}

export type RulesFormHandle = ReturnType<typeof useRulesForm>;
