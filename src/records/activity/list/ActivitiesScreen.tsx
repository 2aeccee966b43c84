import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { useToday } from '@/core/clock';
import { Chip, Chips } from '@/core/controls';
import { Card, Screen } from '@/core/layout';
import { shownData, useApi } from '@/core/reads';
import { Empty, QueryView } from '@/core/status';
import { OutboxCard } from '@/records/form/outbox';
import { useUser } from '@/services/session';
import { eventState, inFilter, STATE_FILTERS, type StateFilter } from '../states';
import type { EventRecord, EventsAnswer } from '../types';
import { EventItem } from './EventItem';
import { NewEvent } from './NewEvent';
import { typeOfEvent } from './rowTexts';

/** The events of a rep, or of all reps that a manager leads. */
export function ActivitiesScreen() {
  const address = useLocalSearchParams<{ type?: string }>();
  const isRep = useUser().role === 'rep';
  const today = useToday();
  const read = useApi<EventsAnswer>('/activities', { kind: 'all' });
  const [type, setType] = useState(address.type || undefined);
  const [filter, setFilter] = useState<StateFilter>('all');

  const events = shownData(read)?.rows ?? [];
  const shown = events.filter(
    (event) => (!type || typeOfEvent(event).code === type) && inFilter(eventState(event, today), filter),
  );
  return (
    <Screen
      refreshing={read.isRefetching}
      onRefresh={read.refetch}
      list={{
        card: true,
        rows: shown,
        rowKey: ({ id }) => String(id),
        row: (event, at) => (
          <EventItem event={event} today={today} withRep={!isRep} last={at === shown.length - 1} />
        ),
      }}
    >
      {isRep && (
        <>
          <NewEvent />
          <OutboxCard families={['activity']} />
        </>
      )}
      <QueryView q={read}>
        {() => (
          <>
            <TypeChips events={events} chosen={type} onChoose={setType} />
            <Chips>
              {STATE_FILTERS.map(({ id, label }) => (
                <Chip key={id} label={label} on={filter === id} onPress={() => setFilter(id)} />
              ))}
            </Chips>
            {shown.length === 0 && (
              <Card>
                <Empty text={events.length > 0 ? 'رویدادی با این انتخاب نیست.' : 'رویدادی ثبت نشده است.'} />
              </Card>
            )}
          </>
        )}
      </QueryView>
    </Screen>
  );
}

interface TypeChipsProps {
  events: readonly EventRecord[];
  chosen: string | undefined;
  onChoose: (code: string | undefined) => void;
}

/** One for each type among the events; a single one leaves nothing to choose. */
function TypeChips({ events, chosen, onChoose }: TypeChipsProps) {
  const types = new Map(
    events.map(typeOfEvent).flatMap(({ code, name }) => (code ? [[code, name || code] as const] : [])),
  );
  if (types.size < 2) return null;
  return (
    <Chips>
      <Chip label="همه انواع" on={!chosen} onPress={() => onChoose(undefined)} />
      {[...types].map(([code, name]) => (
        <Chip
          key={code}
          label={name}
          on={code === chosen}
          onPress={() => onChoose(code === chosen ? undefined : code)}
        />
      ))}
    </Chips>
  );
}
