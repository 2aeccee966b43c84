import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { Field, Segmented } from '@/core/controls';
import { useInPlace } from '@/core/data';
import { RefreshFailed } from '@/core/freshness';
import { Screen } from '@/core/layout';
import { useLeaveGuard } from '@/core/navigation';
import { shownData, useApi } from '@/core/reads';
import { Banner, ErrorView, Loading, Stale } from '@/core/status';
import type { CustomerRef } from '@/services/customers';
import { DoctorList } from './DoctorList';
import type { GradingRow } from './GradingRow';
import { heldRow, withHeld } from './held';
import { NO_ROUND } from './noRound';
import { OpenDoctor } from './OpenDoctor';
import { gradingOf, isNews } from './picks';
import { RoundCard } from './RoundCard';
import { useGradingWork } from './useGradingWork';
import { useNamedDoctor } from './useNamedDoctor';
import { type SentGradingAnswer, wholeGrading } from './wholeGrading';

const STEP = 60;
const UNSAVED = 'گرید‌هایی که زده‌اید هنوز ثبت نشده است و از بین می‌رود.';

/** A rep grades the doctors of the own list. */
export function GradingScreen() {
  const { customer } = useLocalSearchParams<{ customer?: string }>();
  const [show, setShow] = useState<'todo' | 'all'>(customer ? 'all' : 'todo');
  const [search, setSearch] = useState('');
  const [limit, setLimit] = useState(STEP);
  const work = useGradingWork();
  const read = useApi<SentGradingAnswer>('/grading', { show }, { keepPrevious: true });

  // the doctors of before stay when the others can't be read
  const answer = read.isPrevious ? read.data : shownData(read);
  const data = answer && wholeGrading(answer);
  const grading = data && gradingOf(data);
  const round = data?.round?.id ?? null;
  // who was just graded isn't on the list any more, but the next tap is meant for the one below
  const rows = useInPlace(
    data ? withHeld({ rows: data.rows, round, readAt: read.answeredAt }, work.held) : [],
    { keyOf: ({ id }) => id, list: `${show} ${read.isPrevious}` },
  );

  const [target, setTarget] = useState<{ row: GradingRow; count: number }>();
  const [isOpen, setOpen] = useState(false);
  const open = (row: GradingRow) => {
    setTarget((last) => ({ row, count: (last?.count ?? 0) + 1 }));
    setOpen(true);
  };
  const rowOf = (id: CustomerRef) => rows.find((row) => row.id === id) ?? heldRow(work.held, id, round);
  // who has left the list was graded, though no answer said so
  const hasUnsaved = work.tapped.some((id) => {
    const row = rowOf(id) ?? (isOpen && target?.row.id === id ? target.row : undefined);
    return !!row && !!grading && isNews(row, work.tapsOf(id), grading);
  });
  useLeaveGuard(hasUnsaved, UNSAVED, { saving: work.isSaving });
  const named = useNamedDoctor(customer, read.isPrevious ? undefined : data, open);

  return (
    <Screen refreshing={read.isRefetching} onRefresh={read.refetch}>
      {data?.round && <RoundCard round={data.round} graded={data.graded} total={data.total} />}
      {data && !data.round && (
        <Banner tone="amber" icon="information-outline">
          {NO_ROUND}
        </Banner>
      )}
      {data?.round && (
        <Segmented
          value={show}
          onChange={(next) => {
            setShow(next);
            setLimit(STEP);
          }}
          options={[
            { id: 'todo', label: 'برای گرید', n: Math.max(0, data.total - data.graded) },
            { id: 'all', label: 'همه پزشکان', n: data.total },
          ]}
        />
      )}
      {read.isPending && <Loading />}
      {read.isError &&
        (!data || read.isPrevious ? (
          <ErrorView error={read.error} retry={read.refetch} />
        ) : (
          <RefreshFailed />
        ))}
      {data && (
        <Stale on={read.isPrevious && !read.isError}>
          {!!data.round && show === 'todo' && data.total > 0 && data.graded >= data.total && (
            <Banner tone="green" icon="check-circle-outline">
              همه پزشکان این دوره گرید شده‌اند؛ برای اصلاح، پزشک را از فهرست باز کنید.
            </Banner>
          )}
          <Field
            placeholder="جستجوی نام یا تخصص پزشک"
            autoCorrect={false}
            value={search}
            onChangeText={(text) => {
              setSearch(text);
              setLimit(STEP);
            }}
          />
          <DoctorList
            rows={rows}
            search={search}
            limit={limit}
            requested={work.requested}
            onMore={() => setLimit((now) => now + STEP)}
            onOpen={(row) => {
              named.stop();
              open(row);
            }}
          />
        </Stale>
      )}
      {named.isFetching && <Loading label="در حال خواندن پزشک" />}
      {grading && target && (
        <OpenDoctor
          key={target.count}
          open={isOpen}
          row={rowOf(target.row.id) ?? target.row}
          grading={grading}
          round={round}
          show={show}
          work={work}
          onClose={() => setOpen(false)}
        />
      )}
    </Screen>
  );
}
