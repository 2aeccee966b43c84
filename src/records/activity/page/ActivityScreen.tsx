import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { path } from '@/core/client';
import { Screen } from '@/core/layout';
import { useClosePage } from '@/core/navigation';
import { useStayingRead } from '@/core/newest';
import { dropRead, markStale, useApi } from '@/core/reads';
import { QueryView } from '@/core/status';
import { activityNames, isBuiltin } from '@/records/definitions';
import { ACTIVITY_PATHS } from '@/services/refreshes';
import type { EventRecord } from '../types';
import { ActivityBody } from './ActivityBody';

function titleOf(event: EventRecord | undefined): string {
  if (!event) return 'رویداد';
  if (event.of?.name && !isBuiltin(event.of)) return event.of.name;
  return activityNames(event.kind).name;
}

const withoutRights = (event: EventRecord): EventRecord => ({
  ...event,
  can_set: false,
  can_hold: false,
  can_cancel: false,
  can_decide: false,
  can_decide_held: false,
});

/** One event, and what the viewer may do with it. */
export function ActivityScreen() {
  const address = useLocalSearchParams<{ id: string }>();
  const id = Number(address.id) || 0;
  const [isGone, setGone] = useState(false);
  const newest = useApi<EventRecord>(isGone ? null : path('activities', id));
  const [staying, onTyped, isOver] = useStayingRead(newest, withoutRights);
  const read = isGone ? newest : staying;
  const close = useClosePage('/activities');

  const leave = () => {
    // first, or the closing page would ask for what is gone
    setGone(true);
    [path('activities', id), path('records', id), path('records', id, 'ai')].forEach(dropRead);
    close();
    void markStale(ACTIVITY_PATHS);
  };

  return (
    <Screen title={titleOf(read.data)} refreshing={read.isRefetching} onRefresh={read.refetch}>
      <QueryView q={read}>
        {(event) => (
          <ActivityBody key={event.id} event={event} isOver={isOver} onGone={leave} onTyped={onTyped} />
        )}
      </QueryView>
    </Screen>
  );
}
