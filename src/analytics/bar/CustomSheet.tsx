import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useToday } from '@/core/clock';
import { Button } from '@/core/controls';
import { JalaliField } from '@/core/dates';
import { Row } from '@/core/layout';
import { Sheet, useOpening } from '@/core/sheets';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { SetParams } from '../context';
import { rangeOf } from './choices';

interface CustomSheetProps {
  open: boolean;
  onClose: () => void;
  /** What the fields begin with. */
  from?: string;
  to?: string;
  set: SetParams;
}

/** A time frame of the user's own. */
export function CustomSheet(props: CustomSheetProps) {
  const { count } = useOpening(props.open);
  return count > 0 && <CustomForm key={count} {...props} />;
}

function CustomForm({ open, onClose, from = '', to = '', set }: CustomSheetProps) {
  const { c } = useTheme();
  const today = useToday();
  const [first, setFirst] = useState(from);
  const [second, setSecond] = useState(to);
  const range = rangeOf(first, second, today);
  const apply = () => {
    if (!range) return;
    Keyboard.dismiss();
    onClose();
    set({ period: 'custom', from: range.from, to: range.to });
  };
  return (
    <Sheet
      open={open}
      onClose={onClose}
      title="بازه دلخواه"
      footer={<Button kind="primary" title="اعمال" disabled={!range || !!range.problem} onPress={apply} />}
    >
      <Row gap={space.s3} style={styles.days}>
        <View style={styles.day}>
          <JalaliField label="از" value={first} onChange={setFirst} />
        </View>
        <View style={styles.day}>
          <JalaliField label="تا" value={second} onChange={setSecond} />
        </View>
      </Row>
      {range?.problem && (
        <T v="small" color={c.red}>
          {range.problem}
        </T>
      )}
      <T v="small" muted>
        روز‌های بعد از امروز شمرده نمی‌شوند؛ مقایسه با همین تعداد روز پیش از بازه (یا همین روز‌ها در سال قبل)
        است.
      </T>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  // an error under one field must not push the other down
  days: { alignItems: 'flex-start' },
  day: { flex: 1 },
});
