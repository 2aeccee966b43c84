import { num } from '@/core/format';
import { Kpi, KpiRow } from '@/core/kpi';
import { Card, CardHeader } from '@/core/layout';
import { T } from '@/core/text';
import type { RepHome } from '../RepHome';

const SMALL = 120;

export function MoreKpis({ home: { period, k, prev, team_avg } }: { home: RepHome }) {
  const isMonth = period.key === 'month' || period.key === 'last';
  return (
    <Card>
      <CardHeader
        title="شاخص‌های بیشتر"
        end={
          <T v="small" muted>
            {period.label}
          </T>
        }
      />
      <KpiRow>
        <Kpi
          minWidth={SMALL}
          label={isMonth ? 'NF ماه' : 'NF'}
          value={k.nf}
          target={k.nf_target}
          delta={{ now: k.nf, prev: prev?.nf }}
          href="/activities"
        />
        <Kpi
          minWidth={SMALL}
          label="داروخانه مرتبط"
          value={k.linked_pharmacy}
          target={k.linked_total}
          frac={k.linked_pharmacy / (k.linked_total || 1)}
        />
        <Kpi
          minWidth={SMALL}
          label="دابل ویزیت"
          value={k.double}
          target={k.double_target}
          frac={k.double / (k.double_target || 1)}
          delta={{ now: k.double, prev: prev?.double }}
        />
        <Kpi minWidth={SMALL} label="MI ثبت‌شده" value={k.mi} delta={{ now: k.mi, prev: prev?.mi }} />
      </KpiRow>
      <T v="small" muted>{`میانگین ویزیت تیم: ${num(team_avg)} | ویزیت نامعتبر: ${num(k.invalid)}`}</T>
    </Card>
  );
}
