import { router, useLocalSearchParams } from 'expo-router';
import { useToday } from '@/core/clock';
import { Columns, Screen } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { rows, useApi } from '@/core/reads';
import { Banner, QueryView } from '@/core/status';
import { NoRep, RepSwitcher, useShownRep } from '@/services/selects';
import type { CalendarData } from '../CalendarData';
import { type MonthWork, planNoun, useMonthWork, useNewDay, usePlanOps } from '../plans';
import { ApprovalCard } from './approval/ApprovalCard';
import { DaysCard } from './days/DaysCard';
import { emptyDays } from './emptyDays';
import { FillCard } from './fill/FillCard';
import { MonthHead } from './head/MonthHead';

type Address = Partial<Record<'d' | 'rep', string>>;

/** The plan of a month in three steps: the rep fills, checks and sends it, the manager decides. */
export function PlanScreen() {
  const { d, rep } = useLocalSearchParams<Address>();
  const today = useToday();
  const shown = useShownRep(rep);
  const read = useApi<CalendarData>(
    shown.rid === null ? null : '/calendar',
    { d: d || undefined, rep: shown.repParam },
    { keepPrevious: true },
  );
  const { data, isPrevious } = read;
  // what is on screen belongs to this rep, whoever was chosen since
  const ops = usePlanOps(shown.isRep ? null : String(data?.rep.id ?? shown.rid ?? ''), data);
  const work = useMonthWork(ops.rep, data?.month?.key, read);
  useNewDay(d);

  const reps = rows(data?.reps);
  const name = reps.find(({ id }) => String(id) === shown.rid)?.name ?? data?.rep.name;
  const title = shown.isRep ? `برنامه‌ریزی ${data ? planNoun(data.month) : 'ماه'}` : `برنامه ${name ?? 'ماه'}`;
  const empty = data ? emptyDays(data, today) : [];

  return (
    <Screen title={title} refreshing={read.isRefetching} onRefresh={read.refetch}>
      {shown.rid === null ? (
        <NoRep shown={shown} />
      ) : (
        <QueryView
          q={read}
          controls={(latest) =>
            latest && (
              <>
                <RepSwitcher reps={reps} value={shown.rid} onChange={(id) => router.setParams({ rep: id })} />
                <MonthHead
                  data={latest}
                  asked={isPrevious ? d || today : undefined}
                  empty={empty.length}
                  onDay={(day) => router.setParams({ d: day })}
                />
              </>
            )
          }
        >
          {(shownData) => <Plan data={shownData} isRep={shown.isRep} ops={ops} empty={empty} work={work} />}
        </QueryView>
      )}
      {ops.promptNode}
    </Screen>
  );
}

interface PlanProps {
  data: CalendarData;
  isRep: boolean;
  ops: ReturnType<typeof usePlanOps>;
  empty: readonly string[];
  work: MonthWork | undefined;
}

function Plan({ data, isRep, ops, empty, work }: PlanProps) {
  const { month, rep } = data;
  const status = month.plan?.status ?? 'draft';
  const canFill = !!month.open && (status === 'draft' || status === 'rejected');
  const openDay = (day: string) =>
    openPage(isRep ? `/calendar?d=${day}` : `/calendar?d=${day}&rep=${rep.id}`);
  return (
    <>
      {status === 'rejected' && !!month.plan.note && (
        <Banner tone="red" icon="comment-alert-outline">{`توضیح مدیر: ${month.plan.note}`}</Banner>
      )}
      {!month.open && (
        <Banner icon="history">{`این ${planNoun(month)} تمام شده است؛ برنامه آن فقط برای مرور است.`}</Banner>
      )}
      <Columns min={340}>
        <FillCard month={month} ops={ops} canFill={canFill} work={work} />
        <DaysCard data={data} empty={empty} canFill={canFill} onDay={openDay} />
      </Columns>
      <ApprovalCard month={month} adh={data.adh} isRep={isRep} ops={ops} empty={empty.length} work={work} />
    </>
  );
}
