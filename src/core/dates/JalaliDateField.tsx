import { StyleSheet, View } from 'react-native';
import { useToday } from '@/core/clock';
import { Chip, Chips, Field } from '@/core/controls';
import { addDays, jdate } from '@/core/format';
import { dateKeyboard } from './dateKeyboard';
import { parseJalali } from './parseJalali';
import { useDateText } from './useDateText';

export interface JalaliDateFieldProps {
  label?: string;
  /** "YYYY-MM-DD", or empty. */
  value: string | null | undefined;
  /** Hears every edit; "" while the text is no date. What was typed is for whoever keeps that too. */
  onChange: (day: string, typed: string) => void;
  /** What was typed before, and is no date: it stands there again. */
  unread?: string;
  /** Days to choose with one tap, counted from today. */
  quick?: readonly number[];
}

const names: Record<number, string> = {
  [-7]: 'یک هفته پیش',
  [-1]: 'دیروز',
  0: 'امروز',
  1: 'فردا',
  7: 'یک هفته بعد',
};

const usual = [0, -1, 1, 7];

export function JalaliDateField(props: JalaliDateFieldProps) {
  const { label = 'تاریخ', value, onChange, unread, quick = usual } = props;
  const day = value ?? '';
  const [text, setText] = useDateText(day, parseJalali, unread);
  const today = useToday();
  return (
    <View style={styles.column}>
      <Field
        label={label}
        value={text}
        placeholder="۱۴۰۵/۰۸/۰۱"
        keyboardType={dateKeyboard}
        error={text && !day ? 'تاریخ را به شکل سال/ماه/روز بنویسید.' : undefined}
        hint={jdate(day, true)}
        onChangeText={(typed) => {
          setText(typed);
          onChange(parseJalali(typed), typed);
        }}
      />
      <Chips>
        {quick.map((offset) => {
          const near = addDays(today, offset);
          return (
            <Chip
              key={offset}
              label={names[offset] ?? jdate(near)}
              on={near === day}
              onPress={() => {
                setText(jdate(near));
                onChange(near, jdate(near));
              }}
            />
          );
        })}
      </Chips>
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: 6 } });
