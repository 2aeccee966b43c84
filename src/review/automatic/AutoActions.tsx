import { StyleSheet, View } from 'react-native';
import { api } from '@/core/client';
import { Button, Field } from '@/core/controls';
import { type DoneReply, useDoneToast, useFailToast } from '@/core/done';
import { Row } from '@/core/layout';
import { OverNotice } from '@/core/newest';
import { useConfirm } from '@/core/prompts';
import { useAction } from '@/core/reads';
import { space } from '@/core/theme';
import { useToast } from '@/core/toast';
import { useNote } from '@/records/decisions';
import { isUnchecked } from './isUnchecked';
import { AUTO_PATHS, decisionPath } from './paths';
import { reverseEffect } from './reverseEffect';
import type { AutoDecision } from './types';

interface AutoActionsProps {
  a: AutoDecision;
  /** Either action has succeeded. */
  onDone?: () => void;
}

/** With it a manager says that a decision of the rules was right, or takes it back. */
export function AutoActions({ a, onDone }: AutoActionsProps) {
  const toast = useToast();
  const doneToast = useDoneToast();
  const confirm = useConfirm();
  const note = useNote('auto', a.id);
  const decision = decisionPath(a.id);

  const check = useAction(() => api.post<{ message: string }>(`${decision}/checked`), {
    invalidate: AUTO_PATHS,
    untilRead: true,
    onSuccess: ({ message }) => {
      toast(message);
      onDone?.();
    },
  });
  const reverse = useAction(() => api.post<DoneReply>(`${decision}/reverse`, { note: note.text.trim() }), {
    invalidate: AUTO_PATHS,
    untilRead: true,
    onSuccess: (reply) => {
      doneToast(reply);
      note.forget();
      onDone?.();
    },
  });
  const onError = useFailToast();
  const ask = async () => {
    if (await confirm('برگرداندن تصمیم خودکار', reverseEffect(a), 'برگرداندن'))
      reverse.mutate(undefined, { onError });
  };

  const canCheck = isUnchecked(a);
  const canReverse = !a.reversed_at && a.can_reverse;
  // a colleague may have taken it back meanwhile: what is typed stays
  const isOver = !canReverse && note.mode !== 'closed' && note.text.trim() !== '';
  if (!canCheck && !canReverse && !isOver) return null;
  const isBusy = check.isPending || reverse.isPending;
  if (note.mode === 'closed')
    return (
      <Row wrap>
        {canCheck && (
          <Button
            small
            kind="ok"
            icon="check"
            title="بررسی شد"
            busy={check.isPending}
            disabled={isBusy}
            onPress={() => check.mutate(undefined, { onError })}
          />
        )}
        {canReverse && (
          <Button
            small
            icon="undo-variant"
            title="برگرداندن"
            busy={reverse.isPending}
            disabled={isBusy}
            onPress={() => note.set({ mode: 'open' })}
          />
        )}
      </Row>
    );
  return (
    <View style={styles.column}>
      {isOver && !isBusy && <OverNotice why="این تصمیم دیگر برنمی‌گردد" />}
      <Field
        autoFocus={note.isNew}
        editable={!isBusy}
        multiline
        maxLength={500}
        placeholder="توضیح برای مدرپ (اختیاری)"
        hint="این توضیح همراه خبر برگرداندن به مدرپ نشان داده می‌شود."
        value={note.text}
        onChangeText={(text) => note.set({ text })}
      />
      <Row wrap>
        <Button
          small
          kind="danger"
          icon="undo-variant"
          title="ثبت برگرداندن"
          busy={reverse.isPending}
          disabled={isBusy || isOver}
          onPress={ask}
        />
        <Button
          small
          kind="ghost"
          title="انصراف"
          disabled={isBusy}
          onPress={() => note.set({ mode: 'closed' })}
        />
      </Row>
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: space.s2 } });
