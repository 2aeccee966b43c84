import { View } from 'react-native';
import { Card, CardHeader } from '@/core/layout';
import { rows } from '@/core/reads';
import type { AutoRule, AutoRulesData, RuleScope } from './AutoRule';
import { RuleRow } from './RuleRow';
import { type RuleSave, useRuleSave } from './useRuleSave';

interface LevelProps {
  d: AutoRulesData;
  scope: RuleScope;
  /** For whom the level's values hold, in words. */
  who: string;
}

interface ListProps {
  rules: readonly AutoRule[];
  edit: boolean;
  saving: RuleSave;
}

function List({ rules, edit, saving: { save, lock, errors, busy, sending } }: ListProps) {
  return (
    <View>
      {rules.map((rule, at) => (
        <RuleRow
          key={rule.key}
          r={rule}
          edit={edit}
          onSave={(value) => save(rule, value)}
          onLock={(isLocked) => void lock(rule, isLocked)}
          error={errors[rule.key]}
          busy={busy.includes(rule.key)}
          sending={sending.includes(rule.key)}
          last={at === rules.length - 1}
        />
      ))}
    </View>
  );
}

/** Some rules of a level, without cards or titles. */
export function RuleRows({ d, scope, who, rules }: LevelProps & { rules: readonly AutoRule[] }) {
  return <List rules={rules} edit={!!d.can_edit} saving={useRuleSave(scope, who)} />;
}

/** The rules of a level, a card for each group. */
export function RuleGroups({ d, scope, who, only }: LevelProps & { only?: (rule: AutoRule) => boolean }) {
  const saving = useRuleSave(scope, who);
  const all = rows(d.rules).filter((rule) => !only || only(rule));
  return Object.entries(d.groups ?? {}).map(([group, title]) => {
    const rules = all.filter((rule) => rule.group === group);
    return (
      rules.length > 0 && (
        <Card key={group}>
          <CardHeader title={title} n={rules.length} />
          <List rules={rules} edit={!!d.can_edit} saving={saving} />
        </Card>
      )
    );
  });
}
