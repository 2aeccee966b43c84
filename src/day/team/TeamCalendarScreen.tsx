import { router, useLocalSearchParams } from 'expo-router';
import { StyleSheet } from 'react-native';
import { useToday } from '@/core/clock';
import { Button, IconButton } from '@/core/controls';
import { Disclosure } from '@/core/folding';
import { addDays, jdate, num, pct, weekStart } from '@/core/format';
import { Kpi, KpiRow } from '@/core/kpi';
import { Card, Row, Screen, useToEdges } from '@/core/layout';
import { type ApiRead, rows, useApi } from '@/core/reads';
import { Empty, ErrorView, Loading, Stale } from '@/core/status';
import { T } from '@/core/text';
import { useNewDay } from '../plans';
import { NoPlanCard } from './NoPlanCard';
import type { TeamCalendar } from './TeamCalendar';
import { WeekGrid } from './week/WeekGrid';
import { wholeTeam } from './wholeTeam';

/** This share of the plan is as good as anybody keeps to it. */
const BEST = 0.9;

/** Two stand side by side on the smallest phones. */
const SMALL = 125;

/** How the reps plan and keep to it, a week at a time. */
export function TeamCalendarScreen() {
  const { w } = useLocalSearchParams<{ w?: string }>();
  const read = useApi<TeamCalendar>('/admin/calendar', { w: w || undefined }, { keepPrevious: true });
  const { data, error } = read;
  useNewDay(w, 'w');
  return (
    <Screen inTab refreshing={read.isRefetching} onRefresh={read.refetch}>
      {error && !read.isPrevious && <ErrorView error={error} retry={read.refetch} />}
      {!data && !error && <Loading />}
      {data && <Team read={read} data={wholeTeam(data)} asked={w || undefined} />}
    </Screen>
  );
}

interface TeamProps {
  read: ApiRead<TeamCalendar>;
  data: TeamCalendar;
  asked: string | undefined;
}

function Team({ read, data, asked }: TeamProps) {
  const { team, work } = data;
  const reps = rows(data.rows);
  const [next] = rows(work);
  const toEdges = useToEdges();
  return (
    <>
      <T v="small" muted>
        برنامه ویزیت مدرپ‌ها و میزان اجرای آن
      </T>
      {team && (
        <KpiRow>
          <Kpi
            minWidth={SMALL}
            label="اجرای برنامه (۳۰ روز)"
            value={pct(team.rate)}
            frac={team.rate / BEST}
            sub={`${num(team.done)} از ${num(team.done + team.missed)} ویزیت برنامه‌ریزی‌شده`}
          />
          <Kpi minWidth={SMALL} label="ویزیت انجام‌نشده" value={team.missed} sub="برنامه‌ریزی شد ولی ثبت نشد" />
          <Kpi
            minWidth={SMALL}
            label="ویزیت خارج از برنامه"
            value={team.unplanned}
            sub="ثبت‌شده بدون برنامه قبلی"
          />
        </KpiRow>
      )}
      {next && (
        <NoPlanCard day={next} reps={rows(data.no_plan).flatMap(({ rep }) => rep ?? [])} of={reps.length} />
      )}
      <Card style={toEdges}>
        <WeekHead data={data} asked={read.isPrevious ? asked : undefined} />
        {/* where the finger is that has asked for another week */}
        {read.isPrevious && read.error && <ErrorView error={read.error} retry={read.refetch} />}
        <Stale on={read.isPrevious}>
          {reps.length > 0 ? (
            <WeekGrid rows={reps} days={rows(data.days)} />
          ) : (
            <Empty icon="account-group-outline" text="در تیم شما مدرپی نیست." />
          )}
        </Stale>
        <Disclosure summary="راهنمای جدول">
          <T v="small" muted>
            روز‌های گذشته: ویزیت انجام‌شده از برنامه / کل برنامه؛ «+» ویزیت خارج از برنامه. روز‌های آینده: تعداد
            ویزیت برنامه‌ریزی‌شده. روی هر خانه بزنید تا برنامه آن روز را ببینید یا ویزیت اضافه کنید.
          </T>
        </Disclosure>
      </Card>
    </>
  );
}

interface WeekHeadProps {
  data: TeamCalendar;
  /** A day of the week that is on its way. */
  asked: string | undefined;
}

function WeekHead({ data, asked }: WeekHeadProps) {
  const today = useToday();
  const first = asked ? weekStart(asked) : data.days?.[0];
  const last = first && addDays(first, 6);
  // whoever is in a hurry goes on from the week that was asked for
  const prev = asked ? addDays(asked, -7) : data.prev;
  const next = asked ? addDays(asked, 7) : data.next;
  const open = (w: string) => router.setParams({ w });
  return (
    <>
      <Row>
        <IconButton small icon="chevron-right" label="هفته قبل" onPress={() => open(prev)} />
        <T v="title" center role="heading" style={styles.title}>
          {`هفته ${jdate(first, true)} تا ${jdate(last, true).replaceAll(' ', '\u00a0')}`}
        </T>
        <IconButton small icon="chevron-left" label="هفته بعد" onPress={() => open(next)} />
      </Row>
      <Row style={styles.now}>
        <Button small title="این هفته" onPress={() => open(today)} />
      </Row>
    </>
  );
}

const styles = StyleSheet.create({ title: { flex: 1 }, now: { justifyContent: 'center' } });
