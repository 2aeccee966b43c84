import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTimeDrawn, useToday } from '@/core/clock';
import { useSteps } from '@/core/data';
import { type PeriodId, PeriodPicker } from '@/core/kpi';
import { Columns } from '@/core/layout';
import { shownData, useMeta } from '@/core/reads';
import { ErrorView, Stale } from '@/core/status';
import { space } from '@/core/theme';
import { AnalysesBanner } from '@/review/analyses';
import { type MadeVisit, madeItems, useMadeVisits } from '@/visits/drafts';
import type { PlanEntry } from '../PlanEntry';
import { GradingBanner } from './banners/GradingBanner';
import { PlanBanner } from './banners/PlanBanner';
import { CoachingCard } from './cards/CoachingCard';
import { DoublesToConfirm } from './cards/DoublesToConfirm';
import { DueFollowups } from './cards/DueFollowups';
import { OverdueCard } from './cards/OverdueCard';
import { PeriodCard } from './cards/PeriodCard';
import { RecentVisits } from './cards/RecentVisits';
import { DayEnd } from './evening/DayEnd';
import { dayWithMade } from './evening/dayWithMade';
import { Figures } from './figures/Figures';
import { MoreKpis } from './figures/MoreKpis';
import { Trend } from './figures/Trend';
import { Hero } from './next/Hero';
import { heroFace } from './next/heroFace';
import { OldDay } from './next/OldDay';
import { TodayPlans } from './today/TodayPlans';
import { Unmoved } from './Unmoved';
import type { Home } from './useHome';
import { type WholeHome, wholeHome } from './wholeHome';

interface HomeBodyProps {
  home: Home;
  data: WholeHome;
  /** The chosen one. */
  period: PeriodId;
  onPeriod: (period: PeriodId) => void;
}

/** All that the server tells of the day. The next visit is drawn first, and what stands below it after that. */
export function HomeBody({ home, data, period, onPeriod }: HomeBodyProps) {
  const today = useToday();
  const visits = useMadeVisits(home.answeredAt);
  const made = madeItems(data.today_plans, visits, today);
  const drawn = useSteps(3, 1);
  const { plan_todo, grading, planning } = data;
  const face = heroFace({
    plans: data.today_plans,
    events: data.today_acts,
    holiday: data.holiday,
    made,
  });
  return (
    <>
      {plan_todo && <PlanBanner of={plan_todo} />}
      <AnalysesBanner a={data.analyses} />
      {grading && grading.targets > 0 && <GradingBanner of={grading} />}
      <DoublesToConfirm rows={data.doubles} />
      {planning?.todo && <PeriodCard p={planning} />}
      <Unmoved about={face.kind === 'next' ? String(face.item.id) : ''}>
        <Columns min={300}>
          {home.isToday ? (
            <Hero
              face={face}
              today={today}
              overdue={data.overdue ?? 0}
              isLocked={data.week_locked !== false}
            />
          ) : (
            <OldDay isLoading={home.read.isFetching} />
          )}
          <View style={styles.column}>
            {drawn > 1 && (
              <>
                <PeriodPicker value={period} onChange={onPeriod} busy={isLoading(home)} />
                <Measured home={home} data={data} draw={(one) => <Figures home={one} />} error />
              </>
            )}
          </View>
        </Columns>
      </Unmoved>
      {drawn > 2 && <Rest home={home} data={data} today={today} visits={visits} made={made} />}
    </>
  );
}

/** The chosen period is on its way, and another one stands in its place. */
const isLoading = ({ keptAt, figures }: Home) =>
  keptAt === null && shownData(figures) === undefined && !figures.error;

interface MeasuredProps extends Pick<HomeBodyProps, 'home' | 'data'> {
  draw: (home: WholeHome) => ReactNode;
  /** Says here why there are no figures. */
  error?: boolean;
}

/** What belongs to the chosen period, and to it alone. */
function Measured({ home, data, draw, error }: MeasuredProps) {
  const { figures, keptAt } = home;
  if (keptAt === null && figures.error && shownData(figures) === undefined)
    return error && <ErrorView error={figures.error} retry={figures.refetch} />;
  const shown = keptAt === null ? shownData(figures) : undefined;
  return <Stale on={isLoading(home)}>{draw(shown ? wholeHome(shown) : data)}</Stale>;
}

interface RestProps extends Pick<HomeBodyProps, 'home' | 'data'> {
  today: string;
  /** What the home doesn't know yet, and the items of today's plan that this fulfils. */
  visits: readonly MadeVisit[];
  made: ReadonlyMap<PlanEntry['id'], MadeVisit['state']>;
}

function Rest({ home, data, today, visits, made }: RestProps) {
  const now = useTimeDrawn();
  const kindLabels = useMeta().data?.labels?.plan_kind ?? {};
  const { day, planning, coaching, k } = data;
  const plans = data.today_plans;
  const behind = data.plan;
  const ofToday = visits.filter((visit) => visit.day === today);
  /** What stands under a thumb there. */
  const listed = [home.isToday ? plans : [], behind].map((list) => list.map(({ id }) => id)).join(' ');
  const quietPeriod = planning && !planning.todo ? planning : undefined;
  const scores = coaching && coaching.n > 0 ? coaching : undefined;
  return (
    <>
      {home.isToday && day && <DayEnd day={dayWithMade(day, ofToday, made)} now={now} />}
      {(quietPeriod || scores) && (
        <Columns min={300}>
          {quietPeriod && <PeriodCard p={quietPeriod} />}
          {scores && <CoachingCard s={scores} />}
        </Columns>
      )}
      <Unmoved about={listed}>
        <Columns min={300}>
          <View style={styles.column}>
            {home.isToday && plans.length > 0 && (
              <TodayPlans plans={plans} today={today} kindLabels={kindLabels} made={made} />
            )}
            <OverdueCard rows={behind} total={data.overdue ?? 0} made={visits} />
            <RecentVisits rows={data.recent} />
          </View>
          <View style={styles.column}>
            <DueFollowups rows={data.fus} />
            <Measured home={home} data={data} draw={(one) => <MoreKpis home={one} />} />
            <Trend chart={data.chart} reactions={k.reactions} />
          </View>
        </Columns>
      </Unmoved>
    </>
  );
}

const styles = StyleSheet.create({ column: { gap: space.s4 } });
