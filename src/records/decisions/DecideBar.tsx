import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ApiError, api } from '@/core/client';
import { Button, Field } from '@/core/controls';
import { type DoneReply, useDoneToast } from '@/core/done';
import { Row } from '@/core/layout';
import { useConfirm } from '@/core/prompts';
import { markStale, useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { T } from '@/core/text';
import { useToast } from '@/core/toast';
import { DECISION_PATHS } from '@/services/refreshes';
import type { Decision, DecisionKind } from './Decision';

export interface DecideBarProps {
  kind: DecisionKind;
  id: number;
  /** Why the item waits. */
  why?: string | null;
  /** `false`: it can only be rejected here. */
  approve?: boolean;
}

/** "reject" asks for the note without which nothing is rejected. */
type NoteMode = 'closed' | 'open' | 'reject';

/** With it a manager decides about one waiting item. */
export function DecideBar({ kind, id, why, approve = true }: DecideBarProps) {
  const toast = useToast();
  const confirm = useConfirm();
  const doneToast = useDoneToast();
  const [mode, setMode] = useState<NoteMode>('closed');
  const [text, setText] = useState('');
  const note = text.trim();
  const rejecting = mode === 'reject';

  const decide = useAction((decision: Decision) => api.post<DoneReply>('/admin/decide', decision), {
    invalidate: DECISION_PATHS,
    onSuccess: (reply) => {
      doneToast(reply);
      setText('');
      setMode('closed');
    },
  });

  const send = (ok: boolean) =>
    decide.mutate(
      { kind, id, ok, note },
      {
        onError: (error) => {
          const status = error instanceof ApiError ? error.status : undefined;
          toast(errorText(error), status === 409 ? 'amber' : 'red');
          // decided elsewhere, or gone: no page goes on offering it
          if (status === 409 || status === 404) void markStale(DECISION_PATHS);
        },
      },
    );

  const approveIt = async () => {
    const sure =
      kind !== 'month' ||
      (await confirm(
        'تأیید برنامه',
        'این برنامه تأیید می‌شود. از این پس هر تغییر نسبت به آن، به‌عنوان انحراف از برنامه دیده می‌شود.',
        'تأیید برنامه',
        'primary',
      ));
    if (sure) send(true);
  };

  const sending = decide.isPending ? decide.variables : undefined;
  return (
    <View style={styles.column}>
      {why ? (
        <View>
          <T bold>{why}</T>
          <T v="small" muted>
            منتظر تصمیم شما
          </T>
        </View>
      ) : null}
      {mode !== 'closed' && (
        <Field
          autoFocus
          maxLength={500}
          placeholder={rejecting ? 'علت رد (الزامی)' : 'توضیح برای مدرپ'}
          hint={rejecting ? 'علت رد به مدرپ نشان داده می‌شود.' : undefined}
          value={text}
          onChangeText={setText}
        />
      )}
      <Row wrap>
        {approve && !rejecting && (
          <Button
            small
            kind="ok"
            icon="check"
            title="تأیید"
            busy={sending?.ok === true}
            disabled={!!sending}
            onPress={approveIt}
          />
        )}
        <Button
          small
          kind="danger"
          icon="close"
          title={rejecting ? 'ثبت رد' : 'رد'}
          busy={sending?.ok === false}
          disabled={!!sending || (rejecting && !note)}
          onPress={() => (note ? send(false) : setMode('reject'))}
        />
        {mode === 'closed' && <Button small kind="ghost" title="+ توضیح" onPress={() => setMode('open')} />}
        {rejecting && (
          <Button small kind="ghost" title="انصراف" onPress={() => setMode(note ? 'open' : 'closed')} />
        )}
      </Row>
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: 8 } });
