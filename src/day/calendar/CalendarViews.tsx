import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useOffline } from '@/core/client';
import { Button, Segmented, TextLink } from '@/core/controls';
import { useWide } from '@/core/data';
import { Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { type ApiRead, isTakenAway, type Meta } from '@/core/reads';
import { ErrorView, Stale } from '@/core/status';
import { space } from '@/core/theme';
import { RepSwitcher, type ShownRep } from '@/services/selects';
import type { CalendarData } from '../CalendarData';
import { MonthPlanCard, PeriodCard } from '../month/cards';
import { beside, monthNameOf } from '../month/head/beside';
import type { PlanOps } from '../plans';
import { Agenda } from './agenda';
import { MonthGrid } from './grid';
import { NoNet } from './NoNet';
import type { WholeCalendar } from './wholeCalendar';

type ViewName = 'day' | 'month';

const VIEWS: readonly { id: ViewName; label: string }[] = [
  { id: 'day', label: 'روز' },
  { id: 'month', label: 'ماه' },
];

interface CalendarViewsProps {
  read: ApiRead<CalendarData>;
  data: WholeCalendar;
  labels: NonNullable<Meta['labels']>;
  shown: ShownRep;
  /** The day in the address. */
  asked: string | undefined;
  startsWithMonth: boolean;
  ops: PlanOps;
  outbox: ReactNode;
  /** Writes a day or a rep into the address. */
  choose: (address: { d?: string; rep?: string }) => void;
}

/** The day and the month. What was there before stays until the new answer comes, and the user can go on from it. */
export function CalendarViews(props: CalendarViewsProps) {
  const { read, data, labels, shown, asked, startsWithMonth, ops, outbox, choose } = props;
  const wide = useWide(860);
  const [view, setView] = useState<ViewName>(startsWithMonth ? 'month' : 'day');
  const isOld = read.isPrevious || isTakenAway(read);
  const day = (isOld && asked) || data.day;
  const mapHref = shown.isRep ? (`/map?d=${day}` as const) : (`/map?d=${day}&rep=${shown.rid}` as const);
  const openDay = (d: string) => {
    choose({ d });
    setView('day');
  };
  /** Further taps count from the month that is on its way. */
  const turn = (by: -1 | 1) => choose({ d: (!isOld && (by < 0 ? data.prev : data.next)) || beside(day, by) });

  const agenda = (
    <Agenda
      data={data}
      answeredAt={read.answeredAt}
      asked={day}
      isOld={isOld}
      isRep={shown.isRep}
      kinds={labels.plan_kind ?? {}}
      states={labels.plan_state ?? {}}
      ops={ops}
      onDay={openDay}
      mapHref={mapHref}
    />
  );
  const month = (
    <>
      <Stale on={isOld}>
        {data.month?.period && <PeriodCard p={data.month.period} isRep={shown.isRep} />}
        {data.month && (
          <MonthPlanCard month={data.month} day={data.day} rep={shown.isRep ? null : String(data.rep.id)} />
        )}
      </Stale>
      <MonthGrid
        {...data}
        title={isOld ? monthNameOf(day) : data.title}
        day={day}
        busy={isOld}
        onDay={openDay}
        onPrev={() => turn(-1)}
        onNext={() => turn(1)}
      />
    </>
  );
  return (
    <>
      {data.reps.length > 0 && (
        <Row gap={space.s3}>
          <View style={styles.switch}>
            <RepSwitcher reps={data.reps} value={shown.rid} onChange={(rep) => choose({ rep })} />
          </View>
          <View>
            <TextLink label="تقویم تیم ←" onPress={() => openPage(`/admin/calendar?w=${day}`)} />
          </View>
        </Row>
      )}
      <Freshness read={read} />
      {outbox}
      {wide ? (
        <View style={styles.beside}>
          <View style={styles.agenda}>{agenda}</View>
          <View style={styles.month}>{month}</View>
        </View>
      ) : (
        <>
          <Row style={styles.views}>
            <View style={styles.switch}>
              <Segmented value={view} options={VIEWS} onChange={setView} />
            </View>
            <Button small icon="map-outline" title="نقشه" onPress={() => openPage(mapHref)} />
          </Row>
          {view === 'day' ? agenda : month}
        </>
      )}
    </>
  );
}

/** Why what shows below is old. */
function Freshness({ read }: { read: ApiRead<CalendarData> }) {
  const offline = useOffline();
  const { error, isPrevious, isFetching, refetch } = read;
  if (error?.status === 0 || (offline && (isFetching || isPrevious)))
    return <NoNet retry={refetch} kept={isPrevious ? 'other' : 'same'} />;
  return error ? <ErrorView error={error} retry={refetch} /> : null;
}

const styles = StyleSheet.create({
  beside: { flexDirection: 'row', alignItems: 'flex-start', gap: space.s4 },
  agenda: { flex: 11 },
  month: { flex: 10, gap: space.s4 },
  switch: { flex: 1 },
  // room for the day's entries
  views: { marginTop: -space.s2 },
});
