import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Field } from '@/core/controls';
import { en, fa } from '@/core/format';
import { space } from '@/core/theme';
import type { FuEntry } from '@/visits/state';
import { AddRow } from './AddRow';
import type { ReviewHandle } from './ReviewHandle';
import { RowBox } from './RowBox';

const DUE = 'تا چند روز دیگر';

interface FollowupRowsProps extends Pick<ReviewHandle, 'dispatch'> {
  rows: readonly FuEntry[];
}

/** What the rep promised or wants to do next. */
export function FollowupRows({ rows, dispatch }: FollowupRowsProps) {
  return (
    <View style={styles.column}>
      {rows.map((row) => (
        <FollowupRow key={row.key} row={row} dispatch={dispatch} />
      ))}
      <AddRow title="افزودن پیگیری" onPress={() => dispatch({ type: 'addFU' })} />
    </View>
  );
}

interface FollowupRowProps extends Pick<ReviewHandle, 'dispatch'> {
  row: FuEntry;
}

/** A keystroke draws its own row anew, and none of the others. */
const FollowupRow = memo(function FollowupRow({ row, dispatch }: FollowupRowProps) {
  const { key, action, days } = row;
  const set = (patch: Partial<FuEntry>) => dispatch({ type: 'setFU', key, patch });
  return (
    <RowBox
      onRemove={() => dispatch({ type: 'removeFU', key })}
      last={
        <Field
          aria-label={DUE}
          hint={DUE}
          keyboardType="number-pad"
          maxLength={3}
          value={fa(days)}
          onChangeText={(text) => set({ days: en(text).replace(/\D/g, '') })}
          style={styles.days}
        />
      }
    >
      <Field
        multiline
        maxLength={200}
        placeholder="اقدام"
        value={action}
        onChangeText={(text) => set({ action: text })}
        style={styles.input}
      />
    </RowBox>
  );
});

const styles = StyleSheet.create({
  column: { gap: space.s3 },
  input: { minHeight: space.tap },
  days: { width: 96 },
});
