import { Keyboard } from 'react-native';
import { Button, Toggle } from '@/core/controls';
import { Card } from '@/core/layout';
import { useNewest } from '@/core/newest';
import { useConfirm } from '@/core/prompts';
import type { Action } from '@/core/reads';
import { namesOf } from './ruleParts';
import { SaveFailure } from './SaveFailure';
import type { RulesSave } from './saveRules';
import type { RulesFormHandle } from './useRulesForm';

interface SaveCardProps {
  rules: RulesFormHandle;
  save: Action<unknown, RulesSave>;
}

/** Saves the rules, once the user has said for when. */
export function SaveCard({ rules, save }: SaveCardProps) {
  const confirm = useConfirm();
  const { applyNow, errors, typed } = rules;
  const lay = useNewest(typed.form, namesOf(typed.form));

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
    if (sure) save.mutate({ applyNow, over: (now) => lay(typed.changed, now, typed.known) });
  };

  return (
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
  );
}
