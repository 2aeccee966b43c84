import { fa, pct } from '@/core/format';
import { Kpi, KpiRow } from '@/core/kpi';
import { DEFAULT_LEVELS, levelOf } from '@/evaluation/scores';
import type { RepScore, ScoreSummary } from '../types';
import { besideCompany } from './figures';

interface NumbersProps {
  stats: ScoreSummary;
  /** Whose they are. */
  who: string;
  company: ScoreSummary | null;
  /** Reps, to say how many of them were evaluated. */
  reps?: readonly RepScore[];
}

const OF_100 = fa(100);

/** What the evaluations come to. Averages are handed on as texts: they keep their decimal, and are no progress. */
export function Numbers({ stats: { n, avg, acked }, who, company, reps = [] }: NumbersProps) {
  return (
    <KpiRow>
      <Kpi
        label={`میانگین ${who}`}
        value={avg == null ? '—' : fa(avg)}
        target={OF_100}
        sub={
          avg == null
            ? null
            : [levelOf(DEFAULT_LEVELS, avg), besideCompany(avg, company)].filter(Boolean).join(' · ')
        }
      />
      {company?.avg != null && (
        <Kpi
          label="میانگین شرکت"
          value={fa(company.avg)}
          target={OF_100}
          sub={`${fa(company.n)} ارزیابی در ۹۰ روز اخیر`}
        />
      )}
      <Kpi label="ارزیابی نهایی" value={n} />
      {acked != null && n > 0 && (
        <Kpi
          label="تأیید مدرپ"
          value={pct(acked / n)}
          frac={acked / n}
          sub={`${fa(acked)} از ${fa(n)} خوانده و تأیید شد`}
        />
      )}
      {reps.length > 0 && (
        <Kpi
          label="پوشش کوچینگ"
          value={reps.filter((rep) => rep.n > 0).length}
          target={reps.length}
          sub="مدرپ با دست‌کم یک ارزیابی"
        />
      )}
    </KpiRow>
  );
}
