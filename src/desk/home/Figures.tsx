import { FoldCard } from '@/core/folding';
import { fa, num, pct } from '@/core/format';
import { Kpi, KpiRow } from '@/core/kpi';
import { repsHref } from '@/desk/team';
import type { AdminHomeData } from './AdminHomeData';

/** The share of their target doctors that reps should visit. */
const COVERAGE = 0.85;

/** Two stand side by side on the smallest phone, also within a card. */
const TILE = 110;

interface FiguresProps {
  of: AdminHomeData;
  /** Decisions that wait for the user; undefined until the server has told. */
  waiting: number | undefined;
  /** Reps with a flag. */
  flagged: number;
}

/** The team's figures of a period, each a door to where it can be worked on. */
export function Figures({ of, waiting, flagged }: FiguresProps) {
  const { period, totals: now } = of;
  const prev = of.prev ?? {};
  const done = now.target_done ?? now.visits;
  const basis = `هدف هر مدرپ از فهرست پزشکانش؛ ${num(now.target_other)} ویزیت دیگر؛ همه ویزیت‌ها ${num(now.visits)}`;
  const isMonth = period.key === 'month' || period.key === 'last';
  return (
    <>
      <KpiRow>
        <Kpi
          minWidth={TILE}
          label="ویزیت در برابر هدف"
          value={done}
          target={now.target || undefined}
          sub={now.target_done == null ? undefined : basis}
          delta={{ now: done, prev: prev.target_done ?? prev.visits }}
          href="/visits"
        />
        <Kpi
          minWidth={TILE}
          label="میانگین پوشش هدف"
          value={pct(now.coverage)}
          target={pct(COVERAGE)}
          frac={(now.coverage ?? 0) / COVERAGE}
          delta={{ now: now.coverage, prev: prev.coverage, pct: true }}
          href={repsHref(period)}
        />
        <Kpi
          minWidth={TILE}
          label="صف تأیید"
          value={waiting ?? '—'}
          sub="تصمیم‌های منتظر: ویزیت، برنامه ویزیت، رویداد، درخواست و مکان"
          href="/admin/approvals"
        />
        <Kpi
          minWidth={TILE}
          label="هشدار‌ها"
          value={`${fa(flagged)} مدرپ`}
          sub="ناهنجاری‌ها در تحلیل هوشمند"
          href="/admin/insights"
        />
      </KpiRow>
      <FoldCard title="شاخص‌های بیشتر">
        <KpiRow>
          <Kpi
            minWidth={TILE}
            label={isMonth ? 'NF ماه' : 'NF'}
            value={now.nf}
            target={now.nf_target}
            delta={{ now: now.nf, prev: prev.nf }}
            href="/activities?kind=nf"
          />
          <Kpi
            minWidth={TILE}
            label="داروخانه مرتبط"
            value={now.linked}
            target={now.linked_total}
            delta={{ now: now.linked, prev: prev.linked }}
          />
          <Kpi
            minWidth={TILE}
            label="MI ثبت‌شده"
            value={now.mi}
            sub={`دابل ویزیت: ${num(now.double)}`}
            delta={{ now: now.mi, prev: prev.mi }}
            href="/admin/mi"
          />
          <Kpi
            minWidth={TILE}
            label="ویزیت نامعتبر"
            value={now.invalid}
            delta={{ now: now.invalid, prev: prev.invalid, lower: true }}
            href="/visits?valid=0"
          />
        </KpiRow>
      </FoldCard>
    </>
  );
}
