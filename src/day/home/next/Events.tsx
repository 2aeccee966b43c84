import { hm } from '@/core/format';
import { ListRow } from '@/core/layout';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { activityNames, isBuiltin } from '@/records/definitions';
import type { HomeEvent } from '../RepHome';

const SHOWN = 3;

function kindOf({ of, kind }: HomeEvent) {
  if (of && !isBuiltin(of)) return of.name;
  const { name, badge } = activityNames(kind);
  return kind === 'nf' ? badge : name;
}

/** The first events of a day without visits. */
export function Events({ events }: { events: readonly HomeEvent[] }) {
  const shown = events.slice(0, SHOWN);
  return shown.map((event, at) => (
    <ListRow
      key={event.id}
      href={`/activity/${event.id}`}
      last={at === shown.length - 1}
      start={<T bold>{hm(event.time) || '—'}</T>}
      title={event.title ?? ''}
      meta={kindOf(event)}
      end={event.done && <Badge tone="green" label="برگزار شد" />}
    />
  ));
}
