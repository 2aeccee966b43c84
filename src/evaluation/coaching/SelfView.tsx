import { fa } from '@/core/format';
import { Card, CardHeader, Screen } from '@/core/layout';
import { Banner, QueryView } from '@/core/status';
import { T } from '@/core/text';
import { DimBars } from '../scores';
import type { CoachingView } from './CoachingView';
import { Joined } from './doubles/Joined';
import { Waiting } from './doubles/Waiting';
import { DimSorted } from './evaluations/DimSorted';
import { EvalList } from './evaluations/EvalList';
import { FocusCard } from './evaluations/FocusCard';
import { NO_RECEIVED } from './evaluations/OwnCard';
import { Unread } from './evaluations/Unread';
import { byDimension, dimRows, usable } from './figures/figures';
import { Numbers } from './figures/Numbers';
import { Weakest } from './figures/Weakest';

/** What evaluations say to the one who was evaluated. */
export function SelfView({ read, data, dim, setDim }: CoachingView) {
  const { stats, evaluations, given, waiting, joined } = data;
  const company = usable(data.company);
  return (
    <Screen refreshing={read.isRefetching} onRefresh={read.refetch}>
      <QueryView q={read}>
        {() => (
          <>
            <Waiting rows={waiting} />
            <Joined rows={joined} />
            <FocusCard of={evaluations.find(({ agreed_action }) => agreed_action)} />
            {!stats && (
              <Banner icon="eye-off-outline">
                نمایش امتیاز ارزیابی‌ها برای مدرپ‌ها خاموش است؛ نتیجه را از ارزیاب بپرسید.
              </Banner>
            )}
            {stats && stats.n > 0 && (
              <Card>
                <CardHeader title="امتیاز شما" />
                <Numbers stats={stats} who="شما" company={company} />
                <DimBars
                  rows={dimRows(stats, company)}
                  refLabel={company ? 'میانگین شرکت' : undefined}
                  selected={dim}
                  onPress={evaluations.length > 1 ? ({ key }) => setDim(key === dim ? null : key) : undefined}
                />
                {company && (
                  <T v="xs" muted>
                    {`خط عمودی هر بعد: میانگین شرکت در ۹۰ روز اخیر (${fa(company.n)} ارزیابی).`}
                  </T>
                )}
                <Weakest stats={stats} who="شما" />
              </Card>
            )}
            {stats && (
              <Card>
                <CardHeader title="ارزیابی‌های دریافتی" n={evaluations.length} />
                <Unread rows={evaluations} />
                <DimSorted dim={dim} clear={() => setDim(null)} />
                <EvalList
                  rows={byDimension(evaluations, dim)}
                  mode="evaluator"
                  dim={dim}
                  empty={NO_RECEIVED}
                />
              </Card>
            )}
            {given.length > 0 && (
              <Card>
                <CardHeader title="ارزیابی‌هایی که ثبت کرده‌اید" n={given.length} />
                <EvalList rows={given} mode="rep" />
              </Card>
            )}
          </>
        )}
      </QueryView>
    </Screen>
  );
}
