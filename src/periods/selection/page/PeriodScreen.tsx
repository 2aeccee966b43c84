import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { Segmented } from '@/core/controls';
import { RefreshFailed } from '@/core/freshness';
import { Card, Screen } from '@/core/layout';
import { rows, shownData, useApi } from '@/core/reads';
import { Empty, ErrorView, Loading } from '@/core/status';
import { T } from '@/core/text';
import type { PeriodSelection } from '@/periods/model';
import { wholeSelection } from '../wholeSelection';
import { Selection } from './Selection';

/** Without a period for the rep's line, the answer is empty. */
type Answer = PeriodSelection | { period?: undefined; periods?: undefined };

/** A rep chooses the doctors of a planning period. */
export function PeriodScreen() {
  const { pid } = useLocalSearchParams<{ pid?: string }>();
  const [chosen, choose] = useState(Number(pid) || undefined);
  const read = useApi<Answer>('/period', { pid: chosen }, { keepPrevious: true });
  const data = read.isPrevious ? undefined : shownData(read);

  // the way to another period stays while one is read, and after that failed
  const periods = rows(read.data?.periods);
  const head = (onChange: (id: number) => void) =>
    periods.length > 1 && (
      <Segmented
        value={data?.period?.id ?? chosen}
        onChange={onChange}
        options={periods.map(({ id, title, role_fa }) => ({
          id,
          label: [role_fa, title].filter(Boolean).join(': '),
        }))}
      />
    );
  if (data?.period)
    return (
      <Selection
        key={data.period.id}
        d={wholeSelection(data)}
        head={(leave) => (
          <>
            {head((id) => leave(() => choose(id)))}
            {read.isError && <RefreshFailed />}
          </>
        )}
        refreshing={read.isRefetching}
        refetch={read.refetch}
      />
    );
  return (
    <Screen refreshing={read.isRefetching} onRefresh={read.refetch}>
      {head(choose)}
      {data ? (
        <NoPeriod />
      ) : read.isError ? (
        <ErrorView error={read.error} retry={read.refetch} />
      ) : (
        <Loading />
      )}
    </Screen>
  );
}

function NoPeriod() {
  return (
    <Card>
      <Empty
        icon="calendar-blank-outline"
        text="اکنون دوره برنامه‌ریزی بازی برای واحد شما نیست."
        action={
          <T v="small" muted center>
            وقتی واحد برنامه‌ریزی دوره تازه‌ای باز کند، اعلان می‌گیرید و پزشکان آن دوره را همین‌جا انتخاب می‌کنید.
            تا آن زمان لیست پزشکان هدف فعلی شما ملاک برنامه‌ریزی و پوشش است.
          </T>
        }
      />
    </Card>
  );
}
