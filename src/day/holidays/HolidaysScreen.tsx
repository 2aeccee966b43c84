import { useState } from 'react';
import { Chip, Chips } from '@/core/controls';
import { fa } from '@/core/format';
import { RefreshFailed } from '@/core/freshness';
import { Card, Screen } from '@/core/layout';
import { rows, shownData, useApi } from '@/core/reads';
import { ErrorView, Loading, Stale } from '@/core/status';
import { T } from '@/core/text';
import { AddHoliday } from './AddHoliday';
import { HolidayList } from './HolidayList';
import type { HolidaysData } from './HolidaysData';

/** The days on which nobody plans: of the company, and of a manager's team. */
export function HolidaysScreen() {
  const [year, setYear] = useState<number>();
  const read = useApi<HolidaysData>('/admin/holidays', { year }, { keepPrevious: true });
  const { data, error } = read;
  // a year that is loading or has failed costs only its own list
  const shown = shownData(read);
  const isAdmin = !!data?.admin;
  return (
    <Screen refreshing={read.isRefetching} onRefresh={read.refetch}>
      {data && (
        <>
          <AddHoliday shown={data} />
          <Card>
            <T v="title" role="heading">{`تعطیلات ${fa(year ?? data.year)}`}</T>
            {!!data.note && (
              <T v="small" muted>
                {data.note}
              </T>
            )}
            <Chips>
              {rows(data.years).map((one) => (
                <Chip
                  key={one}
                  label={fa(one)}
                  on={String(one) === String(year ?? data.year)}
                  onPress={() => setYear(one)}
                />
              ))}
            </Chips>
            {shown && (
              <Stale on={read.isPrevious} gap={0}>
                <HolidayList key={shown.year} year={shown.year} rows={rows(shown.rows)} isAdmin={isAdmin} />
                {isAdmin && (
                  <T v="small" muted>{`${fa(shown.company ?? 0)} روز تعطیل شرکت در روز‌های کاری این سال`}</T>
                )}
              </Stale>
            )}
            {!shown && error && <ErrorView error={error} retry={read.refetch} />}
            {shown && error && <RefreshFailed />}
          </Card>
        </>
      )}
      {!data && (error ? <ErrorView error={error} retry={read.refetch} /> : <Loading />)}
    </Screen>
  );
}
