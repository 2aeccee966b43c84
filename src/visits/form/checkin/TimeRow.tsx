import { StyleSheet, View } from 'react-native';
import { Button, Chip, Chips, Field } from '@/core/controls';
import { addDays, ago, en, fa, isoDay, jdate } from '@/core/format';
import { Row } from '@/core/layout';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { recordingDay, visitDay } from '@/visits/state';
import { checkinError } from '../controller/checks';
import type { CheckinPart } from './checkinPart';
import { shownTime, timeLine } from './checkinTime';

const MOST_DAYS = 8;
/** As many days back as the server usually takes. */
const DAYS_BACK = 3;

const digits = (text: string) => en(text).replace(/\D/g, '');

/** The days on which the visit may have been, the latest first. */
export function visitDays(last: string, earliest = addDays(last, -DAYS_BACK)): string[] {
  const days = Array.from({ length: MOST_DAYS }, (_, back) => addDays(last, -back));
  return days.filter((day) => day >= earliest);
}

/** When the rep was there, and for how long. */
export function TimeRow({ f, now }: { f: CheckinPart; now: number }) {
  const { c } = useTheme();
  const { s, data, dispatch } = f;
  const last = recordingDay(s, now);
  const day = visitDay(s, now);
  const [hour, minute] = shownTime(s, now);
  // today's limit isn't that of a visit which waited on the phone
  const earliest = s.offline ? undefined : data?.min_checkin?.slice(0, 10);
  const error = checkinError(s, data?.min_checkin, now);

  const endNow = () => dispatch({ type: 'set', patch: { checkinNow: true, day: last } });
  const setTime = (time: string, on = day) =>
    dispatch({ type: 'set', patch: { checkinNow: false, day: on, time } });

  return (
    <View style={styles.column}>
      <Row>
        <Icon name="clock-outline" size={18} />
        <T v="small" style={styles.grow}>
          {timeLine(s, now)}
        </T>
      </Row>
      <Chips>
        {visitDays(last, earliest).map((one) => (
          <Chip
            key={one}
            label={`${ago(one, isoDay(now))} | ${jdate(one, true)}`}
            on={one === day}
            onPress={() => {
              if (one === day) return;
              if (one === last) endNow();
              else setTime(`${hour}:${minute}`, one);
            }}
          />
        ))}
      </Chips>
      <Row style={styles.fields}>
        <NumberField
          label="ساعت ورود"
          maxLength={2}
          value={hour}
          onChange={(text) => setTime(`${text}:${minute}`)}
        />
        <NumberField
          label="دقیقه"
          maxLength={2}
          value={minute}
          onChange={(text) => setTime(`${hour}:${text}`)}
        />
        <NumberField
          label="مدت (دقیقه)"
          maxLength={3}
          value={s.duration}
          onChange={(duration) => dispatch({ type: 'set', patch: { duration } })}
        />
      </Row>
      {error && (
        <T v="small" color={c.red} aria-live="polite">
          {error}
        </T>
      )}
      {!s.checkinNow && !s.offline && (
        <View style={styles.start}>
          <Button small kind="ghost" icon="restore" title="ویزیت همین الان تمام شد" onPress={endNow} />
        </View>
      )}
    </View>
  );
}

interface NumberFieldProps {
  label: string;
  maxLength: number;
  value: string;
  /** Latin digits. */
  onChange: (text: string) => void;
}

function NumberField({ value, onChange, ...field }: NumberFieldProps) {
  return (
    <View style={styles.grow}>
      <Field
        {...field}
        keyboardType="number-pad"
        selectTextOnFocus
        value={fa(value)}
        onChangeText={(text) => onChange(digits(text))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.s3 },
  fields: { alignItems: 'flex-end' },
  grow: { flex: 1 },
  start: { alignSelf: 'flex-start' },
});
