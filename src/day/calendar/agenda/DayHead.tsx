import type { Href } from 'expo-router';
import { StyleSheet } from 'react-native';
import { useToday } from '@/core/clock';
import { Button } from '@/core/controls';
import { jdate } from '@/core/format';
import { Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Badge } from '@/core/status';
import { Icon, T } from '@/core/text';
import { space } from '@/core/theme';

interface DayHeadProps {
  day: string;
  holiday: string | null | undefined;
  isLocked: boolean;
  mapHref: Href;
}

/** Which day it is, and what is special about it. */
export function DayHead({ day, holiday, isLocked, mapHref }: DayHeadProps) {
  const today = useToday();
  return (
    <Row>
      <Row wrap style={[styles.day, { rowGap: 0 }]}>
        <T v="title" role="heading">
          {jdate(day, true)}
        </T>
        {day === today && <Badge label="امروز" tone="blue" />}
        {holiday && <Badge label={`تعطیل: ${holiday}`} tone="red" />}
        {isLocked && (
          <Row gap={space.s1}>
            <Icon name="lock-outline" size={14} />
            <T v="small" muted>
              قفل
            </T>
          </Row>
        )}
      </Row>
      <Button small icon="map-outline" title="نقشه روز" onPress={() => openPage(mapHref)} />
    </Row>
  );
}

const styles = StyleSheet.create({ day: { flex: 1 } });
