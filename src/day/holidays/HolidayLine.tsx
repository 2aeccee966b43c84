import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { ListRow, Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import type { HolidayRow } from './HolidaysData';
import type { Removal } from './useRemoval';

interface HolidayLineProps {
  row: HolidayRow;
  isAdmin: boolean;
  removal: Removal;
  last: boolean;
}

export function HolidayLine({ row, isAdmin, removal, last }: HolidayLineProps) {
  const { jdate, title, official, local, manager, city, other, weekend, can_remove } = row;
  const notes = [
    other && 'تعطیلی محلی مدیر دیگرِ مدرپ‌های شما (فقط برای دیدن)',
    weekend && 'با تعطیلی آخر هفته یکی است',
  ].filter((note) => typeof note === 'string');
  return (
    <ListRow
      last={last}
      title={
        <T numberOfLines={2}>
          <T bold>{jdate}</T>
          {`  ${title}`}
        </T>
      }
      meta={
        <View style={styles.meta}>
          <Row wrap>
            {official && <Badge label="رسمی" />}
            {local && (
              <Badge
                tone="amber"
                label={['محلی', (isAdmin || other) && manager, city].filter(Boolean).join(' · ')}
              />
            )}
          </Row>
          {notes.map((note) => (
            <T key={note} v="small" muted>
              {note}
            </T>
          ))}
        </View>
      }
      end={
        can_remove && (
          <Button
            small
            kind="ghost"
            title="برداشتن"
            disabled={removal.isPending}
            onPress={() => removal.drop(row)}
          />
        )
      }
    />
  );
}

const styles = StyleSheet.create({ meta: { gap: space.s1, paddingTop: space.s1 } });
