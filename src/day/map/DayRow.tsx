import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Button, IconButton } from '@/core/controls';
import { addDays, isoDay, jdate } from '@/core/format';
import { Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { T } from '@/core/text';

interface DayRowProps {
  /** Stands before the day where there is room. */
  children: ReactNode;
  day: string;
  /** Whose calendar a manager opens. */
  repParam: string | null;
  onDay: (day: string) => void;
}

/** Which day shows, and the way to others. */
export function DayRow({ children, day, repParam, onDay }: DayRowProps) {
  const rep = repParam === null ? '' : `&rep=${repParam}`;
  return (
    <Row wrap>
      {children}
      <Row>
        <IconButton small icon="chevron-right" label="روز قبل" onPress={() => onDay(addDays(day, -1))} />
        <Button small title="امروز" onPress={() => onDay(isoDay())} />
        <IconButton small icon="chevron-left" label="روز بعد" onPress={() => onDay(addDays(day, 1))} />
      </Row>
      <T bold role="heading" style={styles.day}>
        {jdate(day, true)}
      </T>
      <Button
        small
        icon="calendar-text-outline"
        title="فهرست روز"
        onPress={() => openPage(`/calendar?d=${day}${rep}` as '/calendar')}
      />
    </Row>
  );
}

const styles = StyleSheet.create({ day: { flexGrow: 1 } });
