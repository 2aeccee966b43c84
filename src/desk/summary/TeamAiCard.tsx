import { AiCard, AiSection } from '@/assistant';
import { fa, hm, jdate } from '@/core/format';
import { periodLabel } from '@/core/kpi';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { otherPeriod, type ShownPeriod, type TeamAiSummary } from './TeamAiSummary';

interface TeamAiCardProps extends Partial<ShownPeriod> {
  /** Of the planning period. */
  line?: string;
  /** One that was made before. */
  last?: TeamAiSummary | null;
}

/** What the AI makes of the team's work, when it is asked. */
export function TeamAiCard({ period = '30', line, label, last }: TeamAiCardProps) {
  const name = periodLabel(period);
  return (
    <AiCard<TeamAiSummary>
      title="خلاصه مدیریتی و کوچینگ"
      path="/admin/team-ai"
      query={{ period, line }}
      last={last}
      waiting={`در حال تحلیل داده‌های تیم در «${name}»…`}
      invitation={`تحلیل «${name}»: هر مدرپ در برابر هدف، میانه تیم و دوره قبل، فیدبک پزشکان و موضوعات MI؛ و کوچینگ مدرپ‌های عقب از هدف.`}
    >
      {(summary) => <Summary of={summary} isStored={summary === last} shown={{ period, label }} />}
    </AiCard>
  );
}

interface SummaryProps {
  of: TeamAiSummary;
  isStored: boolean;
  shown: ShownPeriod;
}

function Summary({ of, isStored, shown }: SummaryProps) {
  const { c } = useTheme();
  const { period, at, idle, highlights, risks, coaching } = of;
  const other = otherPeriod(of, shown);
  const facts = [
    `بازه: ${period || periodLabel('30')}`,
    isStored && at && `تحلیل ${jdate(at, true)}، ساعت ${hm(at)}`,
    !!idle && `${fa(idle)} مدرپ بدون ویزیت و برنامه در این بازه شمرده نشده‌اند`,
  ];
  return (
    <>
      <T v="small" muted>
        {facts.filter(Boolean).join(' | ')}
      </T>
      {other && (
        <T v="small" color={c.amber}>
          {other}
        </T>
      )}
      <AiSection title="نکات کلیدی" items={highlights} />
      <AiSection title="ریسک‌ها" items={risks} />
      <AiSection title="پیشنهاد کوچینگ" items={coaching} />
    </>
  );
}
