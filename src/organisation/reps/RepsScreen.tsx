import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { Button } from '@/core/controls';
import { PERIODS, type PeriodId, PeriodPicker } from '@/core/kpi';
import { Card, CardHeader, Screen } from '@/core/layout';
import { rows, shownData, useApi } from '@/core/reads';
import { Empty, QueryView, Stale } from '@/core/status';
import { T } from '@/core/text';
import { wholeKpi } from '@/day/targets';
import { useUser } from '@/services/session';
import { Compare } from './Compare';
import { FilterBar } from './FilterBar';
import { NewRepSheet } from './NewRepSheet';
import type { RepsData } from './RepsData';
import { choicesOf, inForce, matches, NO_FILTER } from './repFilter';

const isPeriod = (id: string | undefined): id is PeriodId => PERIODS.some((period) => period.id === id);

/** The key figures of all reps, and where new ones are defined. */
export function RepsScreen() {
  const address = useLocalSearchParams<{ period?: string; line?: string }>();
  const [period, setPeriod] = useState<PeriodId>(isPeriod(address.period) ? address.period : '30');
  const [line, setLine] = useState(address.line || undefined);
  const [filter, setFilter] = useState(NO_FILTER);
  const [isDefining, setDefining] = useState(false);
  const admin = useUser().role === 'admin';
  const read = useApi<RepsData>(
    '/admin/reps',
    { period, line: period === 'plan' ? line : undefined },
    { keepPrevious: true },
  );

  const choosePeriod = (id: PeriodId) => {
    // a line for which the server has no answer isn't asked for again: no other could be chosen then
    if (read.error?.status) setLine(undefined);
    setPeriod(id);
  };

  const shown = shownData(read);
  const all = rows(shown?.rows)
    .filter(({ rep }) => rep)
    .map(wholeKpi);
  const choices = choicesOf(all);
  const chosen = inForce(filter, choices);
  const found = all.filter((row) => matches(row, chosen));
  return (
    <Screen refreshing={read.isRefetching && !read.isPrevious} onRefresh={read.refetch}>
      <PeriodPicker
        value={period}
        onChange={choosePeriod}
        busy={read.isPrevious && !read.isError}
        period={read.data?.period}
        onLine={setLine}
      />
      <Stale on={read.isPrevious && !read.isError}>
        <Card>
          <CardHeader
            title="مقایسه مدرپ‌ها"
            n={shown && found.length}
            end={
              read.data && (
                <Button
                  small
                  kind="primary"
                  icon="account-plus-outline"
                  title="مدرپ جدید"
                  onPress={() => setDefining(true)}
                />
              )
            }
          />
          <QueryView q={read}>
            {() => (
              <>
                {choices.isShown && <FilterBar filter={chosen} choices={choices} onChange={setFilter} />}
                {all.length === 0 && <Empty text="مدرپی تعریف نشده است." />}
                {all.length > 0 && found.length === 0 && (
                  <Empty
                    text="مدرپی با این جست‌وجو و فیلتر‌ها نیست."
                    action={
                      <Button
                        small
                        kind="ghost"
                        icon="filter-remove-outline"
                        title="پاک کردن فیلتر‌ها"
                        onPress={() => setFilter(NO_FILTER)}
                      />
                    }
                  />
                )}
                {found.length > 0 && <Compare rows={found} />}
              </>
            )}
          </QueryView>
        </Card>
        {shown && (
          <T v="small" muted>
            {`شاخص‌ها: ${shown.period?.label || '۳۰ روز اخیر'}؛ هدف ویزیت هر مدرپ ویزیت‌هایی است که فهرست پزشکانش در همین بازه به گرید لازم دارد (ویزیت هر پزشک تا اندازه لازم او شمرده می‌شود). به ترتیب نیاز به توجه؛ ردیف را بزنید تا بقیه شاخص‌ها باز شود.`}
          </T>
        )}
      </Stale>
      <NewRepSheet
        open={isDefining}
        onClose={() => setDefining(false)}
        admin={admin}
        managers={rows(read.data?.managers)}
        lines={rows(read.data?.lines)}
      />
    </Screen>
  );
}
