import { useState } from 'react';
import { View } from 'react-native';
import { useToday } from '@/core/clock';
import { useWide } from '@/core/data';
import { fa, jdate } from '@/core/format';
import { RefreshFailed } from '@/core/freshness';
import { type PeriodId, PeriodPicker, periodLabel } from '@/core/kpi';
import { Card, CardHeader, Columns, ListRow, Screen } from '@/core/layout';
import { UpdateBanner } from '@/core/new-package';
import { rows, shownData, useApi, useMe, useRefetchOnFocus } from '@/core/reads';
import { ErrorView, QueryView, Stale } from '@/core/status';
import { Icon, T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { TeamAiCard } from '@/desk/summary';
import { TeamStandings } from '@/desk/team';
import { useUser } from '@/services/session';
import { type SentAdminHomeData, wholeHome } from './AdminHomeData';
import { Attention } from './Attention';
import { type ChartDays, DailyVisits } from './DailyVisits';
import { Figures } from './Figures';
import { LiveFeed } from './feed';
import { Todo, Waiting } from './todo';

/** The first tab of managers: how the team stands, and what waits for them. */
export function AdminHomeScreen() {
  const [period, setPeriod] = useState<PeriodId>('30');
  const [line, setLine] = useState<string>();
  const [days, setDays] = useState<ChartDays>('30');
  const me = useMe();
  const home = useApi<SentAdminHomeData>(
    '/admin/home',
    { days, period, line: period === 'plan' ? line : undefined },
    { keepPrevious: true },
  );
  // what waits; `KeepFresh` leaves alone what has a `staleTime`
  useRefetchOnFocus(me.refetchStale);

  const isWide = useWide();
  const isAdmin = useUser().role === 'admin';
  const today = useToday();
  const { isPrevious, error } = home;
  const data = home.data && wholeHome(home.data, period);
  // who leads nobody any more sees none of it
  if (!data || error?.status === 403)
    return (
      <Screen inTab onRefresh={home.refetch} refreshing={home.isRefetching}>
        <UpdateBanner />
        <QueryView q={home}>{() => null}</QueryView>
      </Screen>
    );

  const team = rows(data.rows).filter(({ rep }) => rep);
  const flagged = team.filter(({ flags }) => flags?.length);
  const kinds = rows(data.todo_kinds);
  const waiting = me.data && (me.data.pending_n ?? 0);
  const isFree = rows(data.todo).length === 0 && waiting === 0;
  const todo = <Todo items={rows(data.todo)} kinds={kinds} isFree={isFree} />;
  const label = isPrevious ? undefined : data.period.label;
  // a choice that failed takes the place of what belongs to it; all else stays, the choices first
  const isShown = shownData(home) !== undefined;
  return (
    <Screen
      inTab
      refreshing={home.isRefetching && !isPrevious}
      onRefresh={() => Promise.all([home.refetch(), me.refetch()])}
    >
      <UpdateBanner />
      {isShown && home.isError && <RefreshFailed />}
      <View>
        <T v="h2" role="heading">
          {isAdmin ? 'داشبورد واحد برنامه‌ریزی' : 'داشبورد تیم'}
        </T>
        <T v="small" muted>
          {`${jdate(today, true)} | ${fa(team.length)} مدرپ | ${label ?? `${periodLabel(period)}${isShown ? '…' : ''}`}`}
        </T>
      </View>
      {isWide ? (
        <>
          <BiLink isAdmin={isAdmin} />
          {todo}
        </>
      ) : (
        <Waiting kinds={kinds} isFree={isFree} />
      )}
      <PeriodPicker
        value={period}
        onChange={(next) => {
          // a line for which the server has no answer isn't asked for again: no other could be chosen then
          if (error?.status) setLine(undefined);
          setPeriod(next);
        }}
        busy={isPrevious && !home.isError}
        period={data.period}
        onLine={setLine}
      />
      {isShown ? (
        <Stale on={isPrevious}>
          <Figures of={data} waiting={waiting} flagged={flagged.length} />
        </Stale>
      ) : (
        <Card>
          <ErrorView error={error} retry={home.refetch} />
        </Card>
      )}
      {!isWide && (
        <>
          {todo}
          <BiLink isAdmin={isAdmin} />
        </>
      )}
      <TeamAiCard period={period} line={period === 'plan' ? data.period.line : undefined} label={label} />
      {isShown && (
        <Stale on={isPrevious}>
          <Columns min={340}>
            <TeamStandings rows={team} period={data.period} />
            <Attention flagged={flagged} />
          </Columns>
        </Stale>
      )}
      <Columns min={340}>
        <DailyVisits chart={isShown ? data.chart : null} isOld={isPrevious} days={days} setDays={setDays} />
        <Card>
          <CardHeader title="رویداد‌های زنده" />
          <LiveFeed initial={rows(data.events)} />
        </Card>
      </Columns>
    </Screen>
  );
}

function BiLink({ isAdmin }: { isAdmin: boolean }) {
  const { c } = useTheme();
  const more = isAdmin ? '، مدیریت ارشد' : '';
  return (
    <Card>
      <ListRow
        last
        href="/bi"
        start={<Icon name="chart-box-outline" size={24} color={c.blue} />}
        title={<T bold>داشبورد عملکرد</T>}
        meta={`عملکرد تیم و امتیاز مدرپ‌ها، بازاریابی و محصول${more}؛ با رکورد‌های پشت هر عدد`}
      />
    </Card>
  );
}
