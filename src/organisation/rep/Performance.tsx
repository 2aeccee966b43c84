import { FoldCard } from '@/core/folding';
import { chartDay, fa, num, pct } from '@/core/format';
import { Bars, Kpi, KpiRow } from '@/core/kpi';
import { Card, CardHeader } from '@/core/layout';
import { rows } from '@/core/reads';
import { Banner } from '@/core/status';
import { T } from '@/core/text';
import { TargetKpi } from '@/day/targets';
import { ProductCoverage } from '@/periods/cards';
import { TypeTiles } from '@/records/looks';
import { EventTiles } from './EventTiles';
import type { RepKpi, RepPageData } from './RepPageData';

const DAYS = (
  <T v="small" muted>
    ۳۰ روز
  </T>
);

/** The rep's figures of the last 30 days. */
export function Performance({ data }: { data: RepPageData }) {
  const { r, k, target_warning, by_type, chart } = data;
  const products = rows(data.products);
  return (
    <>
      <KpiRow>
        <TargetKpi
          label="هدف ویزیت ۳۰ روز"
          k={k}
          extra={k.capacity == null ? undefined : `ظرفیت ${num(k.capacity)}`}
          href={r.active ? { pathname: '/visits', params: { rep: String(r.id) } } : undefined}
        />
        <Kpi
          label="پوشش پزشکان هدف"
          value={pct(k.coverage)}
          target={pct(k.coverage_target)}
          frac={k.coverage_target ? (k.coverage ?? 0) / k.coverage_target : 0}
          sub={`${fa(k.covered ?? 0)} از ${fa(k.targets ?? 0)} پزشک فهرست هدف فعلی`}
        />
        <Kpi label="NF ۳۰ روز" value={k.nf ?? 0} target={k.nf_target} href="/activities?kind=nf" />
      </KpiRow>
      <EventTiles rows={rows(data.events)} />
      {!!target_warning && (
        <Banner tone="amber" icon="scale-unbalanced">
          {target_warning}
        </Banner>
      )}
      <TypeTiles rows={by_type} title="این ماه به تفکیک نوع" />
      <FoldCard title="شاخص‌های بیشتر">
        <OtherFigures k={k} />
      </FoldCard>
      {products.length > 0 && (
        <Card>
          <CardHeader title="ارائه به تفکیک محصول" end={DAYS} />
          <ProductCoverage rows={products} />
        </Card>
      )}
      <Card>
        <CardHeader title="روند ویزیت" end={DAYS} />
        <Bars
          height={130}
          labels={(chart?.labels ?? []).map(chartDay)}
          series={[
            { name: 'پزشک', values: chart?.docs ?? [] },
            { name: 'داروخانه و مراکز', values: chart?.phs ?? [] },
          ]}
        />
      </Card>
    </>
  );
}

function OtherFigures({ k }: { k: RepKpi }) {
  const invalid = fa(k.invalid ?? 0);
  const duration = fa(Math.round(k.avg_duration ?? 0));
  return (
    <>
      <KpiRow>
        <Kpi label="داروخانه مرتبط" value={k.linked_pharmacy ?? 0} target={k.linked_total} />
        <Kpi label="دابل ویزیت" value={k.double ?? 0} target={k.double_target} />
        <Kpi label="MI" value={k.mi ?? 0} sub={`نامعتبر: ${invalid} | میانگین مدت: ${duration}′`} />
      </KpiRow>
      <T v="small" muted>
        {`ویزیت نامعتبر: ${invalid} | میانگین مدت ویزیت: ${duration} دقیقه | پیگیری باز: ${fa(k.open_followups ?? 0)}`}
      </T>
    </>
  );
}
