import { Keyboard } from 'react-native';
import { Button, Toggle } from '@/core/controls';
import { Card } from '@/core/layout';
import { useLeaveGuard } from '@/core/navigation';
import { useConfirm } from '@/core/prompts';
import { useAction } from '@/core/reads';
import { Stale } from '@/core/status';
import { useToast } from '@/core/toast';
import { DROPS_CHANGES } from '@/customers/dropsChanges';
import type { GradeRulesData } from './GradeRules';
import { LoadCard } from './LoadCard';
import { OverallCard, ProductsCard, ScaleCard, VisitsCard, WeightsCard } from './RuleCards';
import { SaveFailure } from './SaveFailure';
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
  const confirm = useConfirm();
  const rules = useRulesForm(data);
  const { form, applyNow, errors, body, loaded } = rules;
  // until the page was read again, nothing is typed that the new answer would meet
  const save = useAction(saveRules, {
    invalidate: RULES_PATHS,
    untilRead: true,
    onSuccess: ({ message }) => toast(message),
  });
  useLeaveGuard(rules.isChanged, DROPS_CHANGES, { saving: save.isPending });

  const send = async () => {
    Keyboard.dismiss();
    const sure = await confirm(
      'ذخیره قواعد گرید',
      applyNow
        ? 'قواعد ذخیره می‌شود و گرید و ویزیت لازم همه پزشکان انتخاب‌شده در دوره‌های جاری با آن دوباره حساب می‌شود.'
        : 'قواعد ذخیره می‌شود؛ برنامه‌ریزی خودکار، پیشنهاد‌ها و پوشش از همین حالا با آن سنجیده می‌شوند و دوره‌های جاری عدد‌های خود را نگه می‌دارند.',
      'ذخیره',
      'primary',
    );
    if (sure) save.mutate({ body: { ...body, apply_now: applyNow }, loaded });
  };

  const parts = { data, rules, canEdit: data.can_edit };
  return (
    <Stale on={save.isPending}>
      <VisitsCard {...parts} />
      <ScaleCard {...parts} />
      {form.weights && <WeightsCard {...parts} />}
      <OverallCard {...parts} />
      <ProductsCard {...parts} />
      <LoadCard load={rules.load} counting={rules.isCounting} />
      {data.can_edit && (
        <Card>
          <Toggle
            label="روی دوره‌های جاری هم اعمال شود"
            hint={
              applyNow
                ? 'گرید و ویزیت لازم پزشکان انتخاب‌شده در دوره‌های جاری با این قواعد دوباره حساب می‌شود و پیشرفت مدرپ‌ها تغییر می‌کند.'
                : 'دوره‌های جاری عدد‌های خود را نگه می‌دارند تا پزشکی دوباره گرید شود.'
            }
            value={applyNow}
            onChange={rules.setApplyNow}
          />
          <Button
            kind="primary"
            icon="content-save-outline"
            title="ذخیره قواعد"
            busy={save.isPending}
            disabled={!!errors.visits || !!errors.weights}
            onPress={send}
          />
          {save.isError && <SaveFailure error={save.error} isOpen={rules.isChanged || applyNow} />}
        </Card>
      )}
    </Stale>
  );
}
