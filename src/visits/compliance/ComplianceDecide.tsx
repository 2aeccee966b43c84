import { StyleSheet, View } from 'react-native';
import { api, path } from '@/core/client';
import { Button, Field } from '@/core/controls';
import { type DoneReply, useDoneToast, useFailToast } from '@/core/done';
import { Row } from '@/core/layout';
import { useConfirm } from '@/core/prompts';
import { useAction } from '@/core/reads';
import { space } from '@/core/theme';
import { type Look, useNote } from '@/records/decisions';
import type { ComplianceDecision } from './ComplianceDecision';

const PATHS = ['/admin/compliance', '/me', '/admin/home', '/visits'] as const;
const ESCALATE = 'ارجاع به واحد پزشکی / PV';

const post = (visit: number, decision: ComplianceDecision) =>
  api.post<DoneReply>(path('admin', 'compliance', visit), decision);

interface ComplianceDecideProps {
  /** The visit. */
  id: number;
  /** The analysis may find more: nobody closes what he hasn't read. */
  look: Look;
}

/** With it a reviewer closes the findings of a visit's report. */
export function ComplianceDecide({ id, look }: ComplianceDecideProps) {
  const fail = useFailToast();
  const doneToast = useDoneToast();
  const confirm = useConfirm();
  const note = useNote('compliance', id);

  const decide = useAction(
    async (decision: ComplianceDecision) => {
      await look();
      return post(id, decision);
    },
    {
      invalidate: PATHS,
      untilRead: true,
      onSuccess: (reply) => {
        doneToast(reply);
        note.forget();
      },
    },
  );
  const send = (status: ComplianceDecision['status']) =>
    decide.mutate({ status, note: note.text.trim() }, { onError: fail });

  const escalate = async () => {
    const isSure = await confirm(
      ESCALATE,
      'این مورد به‌عنوان «ارجاع به واحد پزشکی» ثبت می‌شود و از صف بررسی بیرون می‌رود. سامانه پیامی برای آن واحد نمی‌فرستد؛ اطلاع دادن به واحد با شماست.',
      'ثبت ارجاع',
    );
    if (isSure) send('escalated');
  };

  const sending = decide.isPending ? decide.variables?.status : undefined;
  return (
    <View style={styles.column}>
      {note.mode !== 'closed' && (
        <Field
          autoFocus={note.isNew}
          editable={!decide.isPending}
          multiline
          maxLength={500}
          placeholder="یادداشت بررسی (اختیاری)"
          value={note.text}
          onChangeText={(text) => note.set({ text })}
        />
      )}
      <Row wrap>
        <Button
          small
          kind="ok"
          icon="check"
          title="بررسی شد"
          busy={sending === 'reviewed'}
          disabled={decide.isPending}
          onPress={() => send('reviewed')}
        />
        <Button
          small
          kind="danger"
          title={ESCALATE}
          busy={sending === 'escalated'}
          disabled={decide.isPending}
          onPress={escalate}
        />
        {note.mode === 'closed' && (
          <Button small kind="ghost" icon="plus" title="یادداشت" onPress={() => note.set({ mode: 'open' })} />
        )}
      </Row>
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: space.s2 } });
