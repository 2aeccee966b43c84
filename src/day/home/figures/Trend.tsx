import { chartDay } from '@/core/format';
import { Bars, HBars } from '@/core/kpi';
import { Card, CardHeader } from '@/core/layout';
import { rows } from '@/core/reads';
import { T } from '@/core/text';
import type { HomeFigures, RepHome } from '../RepHome';

interface TrendProps {
  chart: RepHome['chart'];
  reactions: HomeFigures['reactions'];
}

/** The last 30 days, and how doctors reacted. */
export function Trend({ chart, reactions }: TrendProps) {
  const counts = Object.entries(reactions ?? {}).sort(([, one], [, two]) => (two ?? 0) - (one ?? 0));
  return (
    <Card>
      <CardHeader
        title="عملکرد من"
        end={
          <T v="small" muted>
            روند و فیدبک
          </T>
        }
      />
      <T v="label">روند ویزیت ۳۰ روز اخیر</T>
      <Bars
        labels={rows(chart?.labels).map(chartDay)}
        series={[
          { name: 'پزشک', values: chart?.docs ?? [] },
          { name: 'داروخانه و مراکز', values: chart?.phs ?? [] },
        ]}
      />
      {counts.length > 0 && (
        <>
          <T v="label">فیدبک پزشکان</T>
          <HBars rows={counts} />
        </>
      )}
    </Card>
  );
}
