import { Segmented } from '@/core/controls';
import { chartDay } from '@/core/format';
import { Bars } from '@/core/kpi';
import { Card, CardHeader } from '@/core/layout';
import { Stale } from '@/core/status';
import type { AdminHomeData } from './AdminHomeData';

const WINDOWS = [
  { id: '14', label: '۱۴ روز' },
  { id: '30', label: '۳۰ روز' },
  { id: '60', label: '۶۰ روز' },
] as const;
export type ChartDays = (typeof WINDOWS)[number]['id'];

interface DailyVisitsProps {
  /** None after a choice that failed: another one can still be made. */
  chart: AdminHomeData['chart'] | null | undefined;
  /** It belongs to the choice before. */
  isOld: boolean;
  days: ChartDays;
  setDays: (days: ChartDays) => void;
}

/** How many visits the team made each day. */
export function DailyVisits({ chart, isOld, days, setDays }: DailyVisitsProps) {
  return (
    <Card>
      <CardHeader title="روند روزانه ویزیت" />
      <Segmented value={days} options={WINDOWS} onChange={setDays} />
      {chart && (
        <Stale on={isOld}>
          <Bars
            height={140}
            labels={(chart.labels ?? []).map((day) => chartDay(day ?? ''))}
            series={[
              { name: 'ویزیت پزشک', values: chart.docs ?? [] },
              { name: 'ویزیت داروخانه و مراکز', values: chart.phs ?? [] },
            ]}
          />
        </Stale>
      )}
    </Card>
  );
}
