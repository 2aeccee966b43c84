import { StyleSheet, View } from 'react-native';
import { Bullets } from '@/core/data';
import { Fold } from '@/core/folding';
import { fa } from '@/core/format';
import { Card, CardHeader, Columns, Screen } from '@/core/layout';
import { rows, useApi } from '@/core/reads';
import { QueryView } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { useUser } from '@/services/session';
import type { AiRulesData } from './AiRulesData';
import { changeNote } from './changeNote';
import { RulesField, type RulesFieldProps } from './RulesField';

/** What the AI has to keep to, whoever asks it. */
export function RulesScreen() {
  const read = useApi<AiRulesData>('/admin/ai-rules');
  return (
    <Screen refreshing={read.isRefetching} onRefresh={read.refetch}>
      <QueryView q={read}>
        {(data) => (
          <Card>
            <CardHeader title="قواعد دستیار هوشمند" href="/admin/assistant" more="گفت‌وگوهای دستیار" />
            {data.policy_version != null && (
              <T v="small" muted>
                {`نسخه ${fa(data.policy_version)}`}
              </T>
            )}
            <Fold subtle title="این قواعد کجا اعمال می‌شود؟">
              <T v="small" muted>
                این قواعد در همه درخواست‌های هوش مصنوعی (استخراج گزارش، پیشنهاد ویزیت، دستیار مدرپ و مدیر،
                تحلیل تیم، خلاصه داشبورد و پرسش‌های پیگیری) به‌عنوان دستور سیستم فرستاده می‌شود. پاسخ‌های نوشته‌شده
                برای مدرپ پس از تولید هم بررسی می‌شوند: ادعای غیرمصوب، مشوق، اطلاعات بیمار، مصرف خارج از
                اندیکاسیون و پیوند ساختگی؛ پاسخ ناسازگار یک بار بازنویسی و در صورت تکرار مسدود می‌شود.
              </T>
            </Fold>
            <Columns min={300}>
              <BaseRules rules={rows(data.base_rules)} />
              <CompanyRules data={data} answeredAt={read.answeredAt} />
            </Columns>
          </Card>
        )}
      </QueryView>
    </Screen>
  );
}

function BaseRules({ rules }: { rules: AiRulesData['base_rules'] }) {
  return (
    <Fold title="قواعد پایه (ثابت)" n={rules.length}>
      <Bullets numbered items={rules.map(({ text }) => text ?? '')} />
    </Fold>
  );
}

function CompanyRules(props: RulesFieldProps) {
  const isAdmin = useUser().role === 'admin';
  return (
    <>
      <T v="label">قواعد تکمیلی شرکت</T>
      {isAdmin ? <RulesField {...props} /> : <ReadOnly data={props.data} />}
    </>
  );
}

function ReadOnly({ data }: Pick<RulesFieldProps, 'data'>) {
  const rules = rows(data.company_rules);
  return (
    <View style={styles.rules}>
      {rules.length > 0 ? <Bullets numbered items={rules} /> : <T muted>قاعده تکمیلی تعریف نشده است.</T>}
      <T v="xs" muted>
        {`ویرایش این قواعد با ادمین است.${changeNote(data)}`}
      </T>
    </View>
  );
}

const styles = StyleSheet.create({ rules: { gap: space.s3 } });
