import { StyleSheet, View } from 'react-native';
import { ListRow, Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { OwnRows, TypeBadge } from '@/records/looks';
import { stateBadge } from '../states';
import type { EventRecord } from '../types';
import { attendanceText, eventDay, eventHref, typeOfEvent } from './rowTexts';

interface EventItemProps {
  event: EventRecord;
  today: string;
  /** Whose event it is: for managers. */
  withRep: boolean;
  last: boolean;
}

/** One event in the list. */
export function EventItem({ event, today, withRep, last }: EventItemProps) {
  const type = typeOfEvent(event);
  const attendance = attendanceText(event.attendance);
  const rep = withRep && event.rep?.name;
  const day = eventDay(event);
  return (
    <ListRow
      last={last}
      href={eventHref(event)}
      title={
        <Row texts>
          <T bold numberOfLines={2} style={styles.title}>
            {event.title || type.name}
          </T>
          <TypeBadge of={type} />
          <Badge {...stateBadge(event, today)} />
        </Row>
      }
      meta={
        <View style={styles.meta}>
          {(event.type || day || rep) && (
            <Row texts>
              {event.type ? (
                <T v="small" muted ltr>
                  {event.type}
                </T>
              ) : null}
              {day ? <T v="small">{day}</T> : null}
              {rep ? (
                <T v="small" muted>
                  {rep}
                </T>
              ) : null}
            </Row>
          )}
          {event.place ? (
            <T v="small" muted numberOfLines={1}>
              {event.place}
            </T>
          ) : null}
          {attendance ? <T v="small" muted>{`حضور: ${attendance}`}</T> : null}
          <OwnRows own={event.own} />
          {event.manager_note ? <T v="small" muted>{`نظر مدیر: ${event.manager_note}`}</T> : null}
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  title: { flexShrink: 1 },
  meta: { gap: 2 },
});
