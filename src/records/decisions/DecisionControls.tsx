import { StyleSheet, View } from 'react-native';
import { Button, Field } from '@/core/controls';
import { Row } from '@/core/layout';
import type { IconName } from '@/core/text';
import type { DecisionBar } from './useDecision';

export interface DecisionControlsProps {
  decision: DecisionBar;
  /** In place of approving at once, for what asks first. */
  onApprove?: () => unknown;
  /** Offers to approve. */
  approve?: boolean;
  /** What rejecting is called. */
  word?: string;
  icon?: IconName;
  /** Stand in and under the note while it is asked for. */
  placeholder?: string;
  hint?: string;
  /** The note may have several lines. */
  multiline?: boolean;
}

/** The note and the buttons of every bar with which a manager decides about something that waits. */
export function DecisionControls({
  decision,
  onApprove,
  approve = true,
  word = 'رد',
  icon = 'close',
  placeholder = 'علت رد (الزامی)',
  hint = 'علت رد به مدرپ نشان داده می‌شود.',
  multiline,
}: DecisionControlsProps) {
  const { note, sending } = decision;
  const isRejecting = note.mode === 'reject';
  const isBusy = sending !== undefined;
  return (
    <View style={styles.column}>
      {note.mode !== 'closed' && (
        <Field
          autoFocus={note.isNew}
          editable={!isBusy}
          multiline={multiline}
          maxLength={500}
          placeholder={isRejecting ? placeholder : 'توضیح برای مدرپ'}
          hint={isRejecting ? hint : undefined}
          value={note.text}
          onChangeText={(text) => note.set({ text })}
        />
      )}
      <Row wrap>
        {approve && (
          <Button
            small
            kind="ok"
            icon="check"
            title="تأیید"
            busy={sending?.ok === true}
            disabled={isBusy}
            onPress={onApprove ?? decision.approve}
          />
        )}
        <Button
          small
          kind="danger"
          icon={icon}
          title={isRejecting ? `ثبت ${word}` : word}
          busy={sending?.ok === false}
          disabled={isBusy || decision.lacksNote}
          onPress={decision.reject}
        />
        {note.mode === 'closed' && (
          <Button
            small
            kind="ghost"
            title="+ توضیح"
            disabled={isBusy}
            onPress={() => note.set({ mode: 'open' })}
          />
        )}
        {isRejecting && (
          <Button
            small
            kind="ghost"
            title="انصراف"
            disabled={isBusy}
            onPress={() => note.set({ mode: note.text.trim() ? 'open' : 'closed' })}
          />
        )}
      </Row>
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: 8 } });
