import { View } from 'react-native';
import { SectionFold } from '@/core/folding';
import { fa } from '@/core/format';
import { Card, CardHeader } from '@/core/layout';
import { rows, useApi } from '@/core/reads';
import { QueryView } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { type AutoRule, type AutoRulesData, RuleRows, type RuleScope } from '@/desk/rules';
import { useUser } from '@/services/session';

interface RepRulesProps {
  id: string;
  name: string;
}

/** The rules by which the server decides about this rep's work in a manager's place. */
export function RepRules({ id, name }: RepRulesProps) {
  const read = useApi<AutoRulesData>('/admin/auto-rules', { rep: id });
  return (
    <Card>
      <CardHeader
        title="قواعد این مدرپ"
        more="تصمیم‌های خودکار"
        href={{ pathname: '/admin/auto', params: { rep: id } }}
      />
      <QueryView q={read}>{(data) => <Rules data={data} id={id} who={name || 'این مدرپ'} />}</QueryView>
    </Card>
  );
}

interface RulesProps {
  data: AutoRulesData;
  id: string;
  who: string;
}

const TRUST = 'trust';

function Rules({ data, id, who }: RulesProps) {
  const isAdmin = useUser().role === 'admin';
  const scope: RuleScope = { scope: 'rep', scope_id: id };
  const list = (rules: readonly AutoRule[]) => <RuleRows d={data} scope={scope} who={who} rules={rules} />;
  const all = rows(data.rules);
  const trust = all.filter(({ type }) => type === TRUST);
  const others = all.filter(({ type }) => type !== TRUST);
  const own = others.filter((rule) => rule.own).length;
  return (
    <>
      {!!data.preview?.text && (
        <T v="small" muted>
          {data.preview.text}
        </T>
      )}
      {trust.length > 0 && list(trust)}
      <SectionFold title={own > 0 ? `قواعد دیگر (${fa(own)} سفارشی)` : 'قواعد دیگر'} n={others.length} last>
        <T v="small" muted>
          {isAdmin
            ? 'مقدار هر قاعده از شرکت یا لاین مدرپ می‌آید؛ مقداری که اینجا بگذارید فقط برای این مدرپ است.'
            : 'مقدار هر قاعده از شرکت یا لاین مدرپ می‌آید؛ شما فقط می‌توانید آن را برای این مدرپ سخت‌گیرانه‌تر کنید، مگر ادمین قاعده را قفل کرده باشد.'}
        </T>
        {Object.entries(data.groups ?? {}).map(([group, title]) => {
          const rules = others.filter((rule) => rule.group === group);
          return (
            rules.length > 0 && (
              <View key={group} style={{ gap: space.s1 }}>
                <T v="label">{title}</T>
                {list(rules)}
              </View>
            )
          );
        })}
      </SectionFold>
    </>
  );
}
