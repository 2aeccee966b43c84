import { useState } from 'react';
import { Select } from '@/core/controls';
import { DownloadButton } from '@/core/download';
import { Card, CardHeader, Screen } from '@/core/layout';
import { rows, useApi } from '@/core/reads';
import { QueryView } from '@/core/status';
import { T } from '@/core/text';
import { peopleOptions } from '@/services/selects';
import { useUser } from '@/services/session';
import type { MonthlyReportChoices } from './MonthlyReportChoices';

const SHEETS = [
  'شاخص‌ها در برابر هدف',
  'ویزیت‌ها',
  'فعالیت‌ها',
  'رویداد‌ها (با حاضران)',
  'MI',
  'پیگیری‌ها',
  'یافته‌های انطباق',
  'درخواست‌ها',
];

const UNTIL_TODAY = 'ماه جاری تا امروز حساب می‌شود.';

/** A month's work as a file for Excel. */
export function ReportsScreen() {
  const choices = useApi<MonthlyReportChoices>('/reports');
  return (
    <Screen refreshing={choices.isRefetching} onRefresh={choices.refetch}>
      <QueryView q={choices}>{(data) => <Choices of={data} />}</QueryView>
    </Screen>
  );
}

function Choices({ of }: { of: MonthlyReportChoices }) {
  const user = useUser();
  const isRep = user.role === 'rep';
  const [chosenMonth, setMonth] = useState<string>();
  const [rep, setRep] = useState<string | null>(null);
  const months = rows(of.months).filter(({ key }) => key);
  const reps = peopleOptions(of.reps);
  const month = chosenMonth ?? months[0]?.key;
  const who = isRep ? user.name : rep && (reps.find(({ value }) => value === rep)?.label ?? rep);
  return (
    <Card>
      <CardHeader title="گزارش ماهانه (Excel)" />
      <T muted>
        {isRep ? 'کارکرد یک ماه شما در یک فایل اکسل.' : 'کارکرد یک ماه تیم، یا یک مدرپ، در یک فایل اکسل.'}
      </T>
      <Select
        label="ماه"
        value={month}
        options={months.map(({ key, name }) => ({ value: key, label: name }))}
        onChange={setMonth}
      />
      {!isRep && (
        <Select
          label="مدرپ"
          allowEmpty="کل تیم"
          placeholder="کل تیم"
          value={rep}
          chosen="یک مدرپ"
          options={reps}
          onChange={setRep}
        />
      )}
      <T v="label">برگه‌های فایل</T>
      <T v="small" muted>
        {SHEETS.join('، ')}
      </T>
      <DownloadButton
        small={false}
        kind="primary"
        icon="microsoft-excel"
        title="دریافت فایل"
        path="/reports/month.xlsx"
        query={{ month, rep }}
        name={`zelvan-${month}-${rep ?? (isRep ? user.id : 'team')}.xlsx`}
        disabled={!month}
      />
      <T v="xs" muted>
        {who ? `${who} | ${UNTIL_TODAY}` : UNTIL_TODAY}
      </T>
    </Card>
  );
}
