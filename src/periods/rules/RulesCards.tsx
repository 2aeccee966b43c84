import { DROPS_CHANGES, useLeaveGuard } from '@/core/navigation';
import { useAction } from '@/core/reads';
import { Stale } from '@/core/status';
import { useToast } from '@/core/toast';
import type { GradeRulesData } from './GradeRules';
import { LoadCard } from './LoadCard';
import { OverallCard, ProductsCard, ScaleCard, VisitsCard, WeightsCard } from './RuleCards';
import { SaveCard } from './SaveCard';
import { saveRules } from './saveRules';
import { useRulesForm } from './useRulesForm';

/** What new rules change. */
const RULES_PATHS = [
  '/admin/grade-rules',
  '/admin/periods',
  '/period',
  '/grading',
  '/rep/home',
  '/calendar',
] as const;

export function RulesCards({ data }: { data: GradeRulesData }) {
  const toast = useToast();
  const rules = useRulesForm(data);
  const save = useAction(saveRules, {
    invalidate: RULES_PATHS,
    onSuccess: ({ message }) => toast(message),
  });
  useLeaveGuard(rules.isChanged, DROPS_CHANGES, { saving: save.isPending });

  const parts = { data, rules, canEdit: data.can_edit };
  return (
    <Stale on={save.isPending}>
      <VisitsCard {...parts} />
      <ScaleCard {...parts} />
      {rules.form.weights && <WeightsCard {...parts} />}
      <OverallCard {...parts} />
      <ProductsCard {...parts} />
      <LoadCard load={rules.load} counting={rules.isCounting} />
      {data.can_edit && <SaveCard rules={rules} save={save} />}
    </Stale>
  );
}
