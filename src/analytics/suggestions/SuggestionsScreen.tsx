import { useState } from 'react';
import { ClampText } from '@/core/data';
import { HBars, type PeriodId, PeriodPicker, periodLabel } from '@/core/kpi';
import { Card, CardHeader, Columns, Screen } from '@/core/layout';
import { rows, useApi } from '@/core/reads';
import { QueryView } from '@/core/status';
import { T } from '@/core/text';
import { PerProduct } from './PerProduct';
import { PerRep } from './PerRep';
import { RecentNegative } from './RecentNegative';
import type { SuggestionReport } from './SuggestionReport';
import { Totals } from './Totals';

/** Whether the suggestions before a visit are of use to the reps. */
export function SuggestionsScreen() {
  const [{ period, line }, choose] = useState<{ period: PeriodId; line?: string }>({ period: '30' });
  const read = useApi<SuggestionReport>(
    '/admin/suggestions',
    { period, line: period === 'plan' ? line : undefined },
    { keepPrevious: true },
  );
  return (
    <Screen refreshing={read.isRefetching && !read.isPrevious} onRefresh={read.refetch}>
      <ClampText
        muted
        lines={2}
        text="پیشنهاد هوشمندی که مدرپ پیش از ویزیت هر پزشک می‌بیند (در صفحه پزشک و فرم ویزیت): هدف ویزیت و محصول کانونی. این صفحه می‌سنجد چند پیشنهاد دیده شد، مدرپ چند تا را ارزیابی و مفید دانست، و چند تا در ویزیت اجرا شد."
      />
      <QueryView
        q={read}
        controls={(latest) => (
          <PeriodPicker
            value={period}
            // a line whose period failed would come back with it, without a way to another
            onChange={(next) => choose({ period: next, line: read.isError ? undefined : line })}
            busy={read.isPrevious && !read.isError}
            period={latest?.period}
            onLine={(next) => choose({ period, line: next })}
          />
        )}
      >
        {(data) => <Report of={data} period={period} />}
      </QueryView>
    </Screen>
  );
}

function Report({
  of: { period: measured, tot, ...lists },
  period,
}: {
  of: SuggestionReport;
  period: PeriodId;
}) {
  return (
    <>
      <T v="small" muted>
        {`پیشنهاد‌های ${measured?.label ?? periodLabel(period)}`}
      </T>
      <Totals of={tot} />
      <Columns min={340}>
        <PerRep reps={rows(lists.rows)} />
        <Reasons reasons={rows(lists.reasons)} products={rows(lists.prod)} />
      </Columns>
      <RecentNegative ratings={rows(lists.recent)} />
    </>
  );
}

interface ReasonsProps {
  reasons: SuggestionReport['reasons'];
  products: SuggestionReport['prod'];
}

function Reasons({ reasons, products }: ReasonsProps) {
  return (
    <>
      <Card>
        <CardHeader title="دلایل «مفید نبود»" />
        {reasons.length === 0 ? <T muted>—</T> : <HBars rows={reasons.map(({ reason, n }) => [reason, n])} />}
      </Card>
      <PerProduct products={products} />
    </>
  );
}
