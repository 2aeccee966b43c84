import type { Href } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useToday } from '@/core/clock';
import { Button } from '@/core/controls';
import { addDays, WEEK_FA, weekStart } from '@/core/format';
import { Card, Row, useToEdges } from '@/core/layout';
import { Steady, SteadyCards } from '@/core/press';
import { rows } from '@/core/reads';
import { Empty, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { FollowupSheet, type FollowupTask } from '@/customers/followups';
import { AddPlanSheet } from '@/day/adding';
import { JoinedItem, PlanItem } from '@/day/items';
import type { PlanOps } from '@/day/plans';
import { Suggestions } from '@/day/suggestions';
import { madeItems, useMadeVisits } from '@/visits/drafts';
import { WeekStrip } from '../grid';
import { OrderSheet } from '../order';
import type { WholeCalendar } from '../wholeCalendar';
import { DayCount } from './DayCount';
import { DayHead } from './DayHead';
import { ActivityLine, ExtraLine, FollowupLine } from './DayLines';

type Names = Readonly<Record<string, string>>;

interface AgendaProps {
  data: WholeCalendar;
  /** When it came, in ms. */
  answeredAt: number | undefined;
  /** The day that was asked for: while its answer is on the way, that of another stands here. */
  asked: string;
  /** What stands here isn't what was asked for, and can't be changed. */
  isOld: boolean;
  isRep: boolean;
  /** The company's names of plan kinds and states. */
  kinds: Names;
  states: Names;
  ops: PlanOps;
  onDay: (day: string) => void;
  mapHref: Href;
}

const weekOf = (day: string) => WEEK_FA.map((_, at) => addDays(weekStart(day), at));

/** What has a button of its own on the page, from top to bottom. */
const linesOf = ({ plans, sugg }: WholeCalendar) => [...plans, ...rows(sugg)].map(({ id }) => String(id));

/** Everything of one day. */
export function Agenda(props: AgendaProps) {
  const { data, asked, isOld, onDay, mapHref } = props;
  const toEdges = useToEdges();
  return (
    <Card style={toEdges && [toEdges, styles.low]}>
      <WeekStrip
        week={isOld || data.week.length === 0 ? weekOf(asked) : data.week}
        day={asked}
        onDay={onDay}
      />
      <DayHead
        day={asked}
        holiday={isOld ? null : data.holiday}
        isLocked={!isOld && !!data.locked}
        mapHref={mapHref}
      />
      <Stale on={isOld}>
        {/* who adds one doctor after another would get the one who has come under his thumb */}
        <SteadyCards list={`${data.rep.id} ${data.day}`} keys={linesOf(data)}>
          <Steady gap={toEdges ? space.s2 : space.s3}>
            <Day {...props} />
          </Steady>
        </SteadyCards>
      </Stale>
    </Card>
  );
}

/** A visit that waits on the phone wasn't missed, though its day is over: planned again, it would be made twice. */
const withMade = (plans: WholeCalendar['plans'], made: ReturnType<typeof madeItems<number>>) =>
  plans.map((item) =>
    made.has(item.id) && item.state === 'missed' ? { ...item, state: 'planned' as const } : item,
  );

function Day({ data: read, answeredAt, isRep, kinds, states, ops }: AgendaProps) {
  const today = useToday();
  const visits = useMadeVisits(answeredAt);
  const made = madeItems(read.plans, isRep ? visits : [], read.day);
  const data = { ...read, plans: withMade(read.plans, made) };
  const { day, plans, joined, extra, acts, fus } = data;
  const [adds, setAdds] = useState(false);
  const [followup, setFollowup] = useState<FollowupTask>();
  const [isFollowupOpen, setIsFollowupOpen] = useState(false);
  const openFollowup = (task: FollowupTask) => {
    setFollowup(task);
    setIsFollowupOpen(true);
  };
  const isEmpty = [plans, joined, extra, acts, fus].every((list) => list.length === 0);
  return (
    <>
      <View style={styles.notes}>
        <DayNote isPast={day < today} isLocked={!!data.locked} />
        <DayCount data={data} />
        {!!data.can_edit && !!data.holiday && (
          <T v="small" muted>
            این روز تعطیل است؛ برنامه پیشنهادی برای آن ساخته نمی‌شود.
          </T>
        )}
      </View>
      {plans.map((item) => (
        <PlanItem
          key={`plan ${item.id}`}
          p={item}
          kinds={kinds}
          states={states}
          monthStatus={data.month?.plan?.status}
          isRep={isRep}
          moveDays={data.move_days}
          ops={ops}
          made={made.get(item.id)}
        />
      ))}
      {joined.map((item) => (
        <JoinedItem
          key={`joined ${item.id}`}
          p={item}
          states={states}
          companion={isRep ? undefined : data.rep.name}
        />
      ))}
      {extra.map((visit) => (
        <ExtraLine key={`visit ${visit.id}`} visit={visit} />
      ))}
      {acts.map((event) => (
        <ActivityLine key={`event ${event.id}`} event={event} />
      ))}
      {fus.map((one) => (
        <FollowupLine key={`followup ${one.id}`} task={one} onPress={() => openFollowup(one)} />
      ))}
      {isEmpty && <Empty icon="calendar-blank-outline" text="برای این روز برنامه‌ای ثبت نشده است." />}
      {followup && (
        <FollowupSheet
          f={fus.find(({ id }) => id === followup.id) ?? followup}
          open={isFollowupOpen}
          onClose={() => setIsFollowupOpen(false)}
        />
      )}
      {/* what is typed there stays when the right to it ends: the server then says why it takes nothing */}
      {(!!data.can_edit || adds) && (
        <Planning data={data} isRep={isRep} kinds={kinds} ops={ops} adds={adds} setAdds={setAdds} />
      )}
    </>
  );
}

function DayNote({ isPast, isLocked }: { isPast: boolean; isLocked: boolean }) {
  if (!isPast && !isLocked) return null;
  return (
    <T v="small" muted>
      {isPast
        ? 'این روز گذشته است و برنامه آن دیگر تغییر نمی‌کند؛ ویزیت انجام‌نشده را می‌توانید در روز دیگری دوباره برنامه‌ریزی کنید.'
        : 'برنامه تأییدشده با شروع هر هفته قفل می‌شود؛ جابه‌جایی یا لغو با ذکر علت ممکن است و برای مدیر ثبت می‌شود.'}
    </T>
  );
}

interface PlanningProps extends Pick<AgendaProps, 'data' | 'isRep' | 'kinds' | 'ops'> {
  /** The sheet that adds something is open. */
  adds: boolean;
  setAdds: (adds: boolean) => void;
}

/** What adds to a day, and orders it. */
function Planning({ data, isRep, kinds, ops, adds, setAdds }: PlanningProps) {
  const { day, plans, rep } = data;
  const [orders, setOrders] = useState(false);
  const canOrder = isRep && plans.filter(({ state }) => state === 'planned').length > 1;
  return (
    <>
      <Row wrap>
        <Button
          // side by side on the smallest phone too
          small={canOrder}
          icon="plus"
          title="افزودن به برنامه"
          kind={plans.length === 0 ? 'primary' : 'default'}
          onPress={() => setAdds(true)}
        />
        {canOrder && <Button small icon="sort" title="ترتیب روز" onPress={() => setOrders(true)} />}
      </Row>
      <AddPlanSheet
        open={adds}
        onOpen={() => setAdds(true)}
        onClose={() => setAdds(false)}
        day={day}
        kinds={kinds}
        ops={ops}
        isRep={isRep}
        rep={rep}
      />
      {orders && <OrderSheet day={day} plans={plans} ops={ops} onClose={() => setOrders(false)} />}
      <Suggestions
        key={day}
        day={day}
        sugg={data.sugg}
        gaps={data.gaps}
        ops={ops}
        locked={data.week_locked?.[day]}
      />
    </>
  );
}

const styles = StyleSheet.create({
  // on a phone the day's entries begin as high as they can
  low: { marginTop: -space.s2, paddingVertical: space.s2, gap: space.s2 },
  notes: { gap: space.s1 },
});
