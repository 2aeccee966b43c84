import type { Href } from 'expo-router';
import { useState } from 'react';
import { useToday } from '@/core/clock';
import { Button } from '@/core/controls';
import { addDays, satIndex, WEEK_FA } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { Empty, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { FollowupSheet, type FollowupTask } from '@/customers/followups';
import { AddPlanSheet } from '@/day/adding';
import { JoinedItem, PlanItem } from '@/day/items';
import type { PlanOps } from '@/day/plans';
import { Suggestions } from '@/day/suggestions';
import { WeekStrip } from '../grid';
import { OrderSheet } from '../order';
import type { WholeCalendar } from '../wholeCalendar';
import { DayCount } from './DayCount';
import { DayHead } from './DayHead';
import { ActivityLine, ExtraLine, FollowupLine } from './DayLines';

type Names = Readonly<Record<string, string>>;

interface AgendaProps {
  data: WholeCalendar;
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

const weekOf = (day: string) => WEEK_FA.map((_, at) => addDays(day, at - satIndex(day)));

/** Everything of one day. */
export function Agenda(props: AgendaProps) {
  const { data, asked, isOld, onDay, mapHref } = props;
  return (
    <Card>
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
      <Stale on={isOld} gap={space.s3}>
        <Day {...props} />
      </Stale>
    </Card>
  );
}

function Day({ data, isRep, kinds, states, ops }: AgendaProps) {
  const today = useToday();
  const { day, plans, joined, extra, acts, fus } = data;
  const [followup, setFollowup] = useState<FollowupTask>();
  const [isFollowupOpen, setIsFollowupOpen] = useState(false);
  const openFollowup = (task: FollowupTask) => {
    setFollowup(task);
    setIsFollowupOpen(true);
  };
  const isEmpty = [plans, joined, extra, acts, fus].every((list) => list.length === 0);
  return (
    <>
      <DayNote isPast={day < today} isLocked={!!data.locked} />
      <DayCount data={data} />
      {!!data.can_edit && !!data.holiday && (
        <T v="small" muted>
          این روز تعطیل است؛ برنامه پیشنهادی برای آن ساخته نمی‌شود.
        </T>
      )}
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
        />
      ))}
      {joined.map((item) => (
        <JoinedItem key={`joined ${item.id}`} p={item} states={states} />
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
      {!!data.can_edit && <Planning data={data} isRep={isRep} kinds={kinds} ops={ops} />}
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

/** What adds to a day, and orders it. */
function Planning({ data, isRep, kinds, ops }: Pick<AgendaProps, 'data' | 'isRep' | 'kinds' | 'ops'>) {
  const { day, plans, rep } = data;
  const [adds, setAdds] = useState(false);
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
