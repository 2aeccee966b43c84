import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Field } from '@/core/controls';
import { fa, num } from '@/core/format';
import { Row } from '@/core/layout';
import { useLeaveGuard } from '@/core/navigation';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { AutoRule, RuleValue } from './AutoRule';
import { isChanged, numberError, typedNumber } from './ruleNumber';

interface IntControlProps {
  r: AutoRule;
  onSave: (value: RuleValue) => Promise<boolean>;
  busy: boolean;
  /** The new value is on its way. */
  sending: boolean;
}

/** A rule that is a whole number. It is saved when the field is left. */
export function IntControl({ r, onSave, busy, sending }: IntControlProps) {
  const { c } = useTheme();
  const stored = fa(r.value);
  const [last, setLast] = useState<string | undefined>(stored);
  const [text, setText] = useState(stored);
  if (stored !== last) {
    setLast(stored);
    setText(stored);
  }
  const changed = isChanged(text, r);
  const error = changed ? numberError(text, r) : undefined;
  useLeaveGuard(changed, `عدد تازه «${r.label}» ذخیره نشده است و از بین می‌رود.`, { saving: sending });

  // the done key, leaving the field and the button come together
  const isSaving = useRef(false);
  const commit = async () => {
    if (isSaving.current || !changed || error) return;
    isSaving.current = true;
    const isSaved = await onSave(typedNumber(text));
    isSaving.current = false;
    // what is stored by now
    if (!isSaved) setLast(undefined);
  };

  return (
    <View style={styles.column}>
      <Row wrap>
        <Field
          aria-label={r.label}
          value={text}
          onChangeText={(typed) => setText(fa(typed))}
          onBlur={commit}
          onSubmitEditing={commit}
          editable={!busy}
          keyboardType="number-pad"
          returnKeyType="done"
          maxLength={11}
          style={styles.field}
        />
        {!!r.unit && (
          <T v="small" muted>
            {r.unit}
          </T>
        )}
        {changed && !error && <Button small kind="primary" title="ذخیره" busy={busy} onPress={commit} />}
      </Row>
      {error ? (
        <T v="xs" color={c.red}>
          {error}
        </T>
      ) : (
        <T v="xs" muted>
          {`از ${num(r.lo)} تا ${num(r.hi)}${changed ? ' | با خروج از کادر ذخیره می‌شود' : ''}`}
        </T>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 4 },
  field: { width: 140, textAlign: 'center' },
});
