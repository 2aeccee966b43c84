import { fa } from '@/core/format';
import { Card, CardHeader } from '@/core/layout';
import { T } from '@/core/text';
import { besideCompany } from '../figures/figures';
import type { CoachingData, ScoreSummary } from '../types';
import { EvalList } from './EvalList';
import { Unread, unreadOf } from './Unread';

export const NO_RECEIVED = 'هنوز ارزیابی‌ای برای دابل ویزیت‌های شما ثبت نشده است.';

interface OwnCardProps {
  own: CoachingData['own'];
  company: ScoreSummary | null;
}

/** What somebody who leads reps was evaluated with. */
export function OwnCard({ own, company }: OwnCardProps) {
  const evaluations = own?.evaluations ?? [];
  if (!own?.stats && evaluations.length === 0) return null;
  return (
    <Card tone={unreadOf(evaluations) > 0 ? 'warn' : undefined}>
      <CardHeader title="ارزیابی‌های من" n={evaluations.length} />
      {own?.stats?.n ? <T>{averageText(own.stats, company)}</T> : null}
      <Unread rows={evaluations} />
      <EvalList rows={evaluations} mode="evaluator" empty={NO_RECEIVED} />
    </Card>
  );
}

function averageText({ avg }: ScoreSummary, company: ScoreSummary | null): string {
  const beside = besideCompany(avg, company);
  return `میانگین شما: ${avg == null ? '—' : fa(avg)} از ۱۰۰${beside && ` (${beside})`}`;
}
