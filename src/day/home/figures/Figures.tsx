import { num, pct } from '@/core/format';
import { Kpi, KpiRow } from '@/core/kpi';
import { Banner } from '@/core/status';
import { TargetKpi } from '@/day/targets';
import { TypeTiles } from '@/records/looks';
import type { RepHome } from '../RepHome';
import { paceLine } from './paceLine';

/** Two stand side by side on the smallest phones. */
const SMALL = 125;

/** What the rep has reached in the chosen period. */
export function Figures({ home }: { home: RepHome }) {
  const { period, k, prev, target_warning, by_type } = home;
  return (
    <>
      <KpiRow>
        <TargetKpi
          minWidth={SMALL}
          k={k}
          label={`هدف ویزیت ${period.key === '30' ? '۳۰ روز' : period.label}`}
          prevDone={prev?.target_done ?? prev?.visits}
          extra={paceLine(home)}
          href="/visits"
        />
        <Kpi
          minWidth={SMALL}
          label="پوشش پزشکان هدف"
          value={pct(k.coverage)}
          target={pct(k.coverage_target)}
          frac={k.coverage_target ? k.coverage / k.coverage_target : undefined}
          sub={`${num(k.covered)} از ${num(k.targets)} پزشک فهرست هدف فعلی`}
          delta={{ now: k.coverage, prev: prev?.coverage, pct: true }}
          href="/rep/customers?target=1"
        />
        <Kpi label="پیگیری سررسیدشده" value={k.open_followups} href="/rep/followups" />
      </KpiRow>
      {!!target_warning && (
        <Banner tone="amber" icon="scale-unbalanced">
          {target_warning}
        </Banner>
      )}
      <TypeTiles rows={by_type} />
    </>
  );
}
