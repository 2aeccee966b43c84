import { router, useLocalSearchParams } from 'expo-router';
import { TextLink } from '@/core/controls';
import { Screen } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { useApi, useMeta, useNoNet } from '@/core/reads';
import { ErrorView, Loading } from '@/core/status';
import { OutboxCard } from '@/records/form/outbox';
import { NoRep, useShownRep } from '@/services/selects';
import type { CalendarData } from '../CalendarData';
import { useNewDay, usePlanOps } from '../plans';
import { CalendarViews } from './CalendarViews';
import { NoNet } from './NoNet';
import { wholeCalendar } from './wholeCalendar';

type Address = Partial<Record<'d' | 'rep' | 'view', string>>;

/** A rep's plan by day and month. Managers see and change that of any rep of their team. */
export function CalendarScreen() {
  const { d, rep, view } = useLocalSearchParams<Address>();
  const shown = useShownRep(rep);
  const meta = useMeta();
  const read = useApi<CalendarData>(
    shown.rid === null ? null : '/calendar',
    { d: d || undefined, rep: shown.repParam },
    { keepPrevious: true },
  );
  // what is on screen belongs to this rep, whoever was chosen since
  const ops = usePlanOps(shown.isRep ? null : String(read.data?.rep.id ?? shown.rid ?? ''), read.data);
  const hasNoNet = [useNoNet(read), useNoNet(meta), shown.teamNoNet].some(Boolean);

  useNewDay(d);

  const retry = () =>
    Promise.all([
      shown.teamNoNet && shown.retryTeam(),
      meta.data === undefined && meta.refetch(),
      shown.rid !== null && read.refetch(),
    ]);
  const title = shown.isRep ? undefined : ['تقویم', read.data?.rep.name].filter(Boolean).join(' ');
  const outbox = <OutboxCard families={['calendar', 'activity']} />;

  if (read.data && meta.data)
    return (
      <Screen title={title} refreshing={read.isRefetching} onRefresh={read.refetch}>
        <CalendarViews
          read={read}
          data={wholeCalendar(read.data)}
          labels={meta.data.labels ?? {}}
          shown={shown}
          asked={d || undefined}
          startsWithMonth={view === 'month'}
          ops={ops}
          outbox={outbox}
          choose={(address) => router.setParams(address)}
        />
        {ops.promptNode}
      </Screen>
    );
  return (
    <Screen title={title}>
      {hasNoNet ? (
        <>
          <NoNet retry={retry} />
          {outbox}
        </>
      ) : shown.rid === null ? (
        <NoRep shown={shown} />
      ) : (
        <>
          <Missing failure={read.error ?? meta.error} retry={retry} />
          {/* the address may name a rep of another team */}
          {read.error && !shown.isRep && (
            <TextLink label="تقویم تیم ←" onPress={() => openPage('/admin/calendar')} />
          )}
        </>
      )}
    </Screen>
  );
}

const Missing = ({ failure, retry }: { failure: unknown; retry: () => unknown }) =>
  failure ? <ErrorView error={failure} retry={retry} /> : <Loading />;
