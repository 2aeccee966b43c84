import { ClampText } from '@/core/data';
import { jdate } from '@/core/format';
import { Screen } from '@/core/layout';
import { useApi } from '@/core/reads';
import { Banner, QueryView } from '@/core/status';
import { T } from '@/core/text';
import { RulesCards } from './RulesCards';
import { type SentGradeRulesData, wholeRules } from './wholeRules';

/** What a doctor's grade means for planning. */
export function GradeRulesScreen() {
  const read = useApi<SentGradeRulesData>('/admin/grade-rules');
  return (
    <Screen refreshing={read.isRefetching} onRefresh={read.refetch}>
      <QueryView q={read}>
        {(data) => (
          <>
            <ClampText
              muted
              text="این قواعد می‌گویند گرید پزشک چه اثری در برنامه‌ریزی دارد: هر چند وقت یک بار سررسید ویزیت است، دوره تازه برای هر گرید چند ویزیت پیش‌فرض دارد، و پیشنهاد‌ها و پوشش با چه گریدی سنجیده می‌شوند. عدد‌های پیش‌فرض حدسی‌اند تا واحد برنامه‌ریزی عدد خود را بگذارد."
            />
            {data.changed && (
              <T v="small" muted>
                {`آخرین تغییر: ${jdate(data.changed.at)}${data.changed.by ? ` | ${data.changed.by}` : ''}`}
              </T>
            )}
            {!data.can_edit && (
              <Banner icon="lock-outline">این قواعد را واحد برنامه‌ریزی (مدیر سیستم) تغییر می‌دهد.</Banner>
            )}
            <RulesCards data={wholeRules(data)} />
          </>
        )}
      </QueryView>
    </Screen>
  );
}
