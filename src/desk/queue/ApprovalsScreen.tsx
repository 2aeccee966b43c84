import { useState } from 'react';
import { Segmented } from '@/core/controls';
import { useWide } from '@/core/data';
import { Screen } from '@/core/layout';
import { Steady, SteadyCards } from '@/core/press';
import { rows, shownData, useApi, useCountChange, useMe } from '@/core/reads';
import { Banner, QueryView } from '@/core/status';
import { T } from '@/core/text';
import type { ApprovalsQueue } from './ApprovalsQueue';
import { ItemRow } from './ItemRow';
import { RecentDecisions } from './RecentDecisions';
import { countIn, firstSegment, rowsOf } from './segments';
import { useSegments } from './useSegments';

/** All that reps have sent for a decision. Delegates see the part that was handed to them. */
export function ApprovalsScreen() {
  const queue = useApi<ApprovalsQueue>('/admin/approvals');
  const me = useMe().data;
  const isDelegate = me?.user?.role === 'rep';
  const isWide = useWide(900);

  const data = shownData(queue);
  const segments = useSegments(data);
  // the tab's badge tells first that something has come, or was decided elsewhere; a read under way brings that too
  useCountChange(me?.pending_n, (waiting) => {
    const isOld = waiting !== segments.reduce((sum, one) => sum + countIn(one), 0);
    if (isOld && !queue.isRefetching) void queue.refetch();
  });
  // chosen by the first answer, then only by the user
  const [chosen, choose] = useState<string>();
  if (!chosen && data) choose(firstSegment(segments));
  const shown = segments.find(({ id }) => id === chosen);
  const lines = shown ? rowsOf(shown, isWide ? 2 : 1) : [];

  return (
    <SteadyCards
      list={chosen ?? ''}
      // a card that somebody else has decided gets other buttons, and another height
      keys={lines.map((line) =>
        'items' in line && line.items.some(({ isOver }) => isOver) ? `${line.key} over` : line.key,
      )}
    >
      <Screen
        inTab={!isDelegate}
        refreshing={queue.isRefetching}
        onRefresh={queue.refetch}
        list={{
          rows: lines,
          rowKey: ({ key }) => key,
          row: (row) => (
            <Steady>
              <ItemRow row={row} />
            </Steady>
          ),
          after: data && <RecentDecisions rows={rows(data.recent)} />,
        }}
      >
        {isDelegate && (
          <Banner icon="account-switch-outline">
            این صف، کار‌های مدرپ‌هایی است که مدیر به شما سپرده است؛ هر تصمیم شما «به نیابت از» مدیر ثبت می‌شود.
          </Banner>
        )}
        <T v="small" muted>
          تصمیم شما همان لحظه در اپ مدرپ دیده می‌شود.
        </T>
        <QueryView q={queue}>
          {() => (
            <>
              <Segmented
                value={chosen}
                options={segments.map((one) => ({ id: one.id, label: one.label, n: countIn(one) }))}
                onChange={choose}
              />
              {shown?.note && (
                <T v="xs" muted>
                  {shown.note}
                </T>
              )}
            </>
          )}
        </QueryView>
      </Screen>
    </SteadyCards>
  );
}
