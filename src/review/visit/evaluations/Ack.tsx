import { StyleSheet, View } from 'react-native';
import { api, path, withoutHalfSpaces } from '@/core/client';
import { Button, Field } from '@/core/controls';
import { useFailToast } from '@/core/done';
import { jdate } from '@/core/format';
import { Row } from '@/core/layout';
import { asSeen, OverNotice } from '@/core/newest';
import { useAction } from '@/core/reads';
import { Icon, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { useToast } from '@/core/toast';
import type { Evaluation } from '@/evaluation/Evaluation';
import { EVAL_PATHS } from '@/evaluation/filling';
import { useNote } from '@/records/decisions';
import type { VisitDetail } from '@/review/VisitDetail';
import { useUser } from '@/services/session';

/** Whether the rep has read a final evaluation; the rep says so here. */
export function Ack({ e }: { e: Evaluation }) {
  const isOwn = String(e.rep_id) === useUser().id;
  const { c } = useTheme();
  // an answer that is being typed stays, though it was confirmed on another phone
  const text = useNote('ack', e.id).text.trim();
  // it may be the one that is stored: only the server's answer was lost
  const isLeft = text !== '' && withoutHalfSpaces(text) !== withoutHalfSpaces(e.rep_comment ?? '');
  if (e.ack_at)
    return (
      <>
        <Read e={e} isOwn={isOwn} />
        {isOwn && isLeft && <ReadIt e={e} />}
      </>
    );
  if (isOwn) return <ReadIt e={e} />;
  return (
    <Row style={styles.line}>
      <Icon name="clock-outline" size={18} color={c.muted} />
      <T v="small" muted style={styles.text}>
        مدرپ هنوز ارزیابی را نخوانده و تأیید نکرده است.
      </T>
    </Row>
  );
}

function Read({ e, isOwn }: { e: Evaluation; isOwn: boolean }) {
  const { c } = useTheme();
  const day = jdate(e.ack_at, true);
  return (
    <View style={[styles.part, { borderTopColor: c.line2 }]}>
      <Row style={styles.line}>
        <Icon name="check-circle" size={18} color={c.green} />
        <T v="small" style={styles.text}>
          {isOwn
            ? `شما در ${day} ارزیابی را خواندید و تأیید کردید.`
            : `${e.rep?.name || 'مدرپ'} در ${day} ارزیابی را خواند و تأیید کرد.`}
        </T>
      </Row>
      {e.rep_comment ? (
        <View style={[styles.comment, { backgroundColor: c.surface2 }]}>
          <T v="small" selectable>{`«${e.rep_comment}»`}</T>
        </View>
      ) : null}
    </View>
  );
}

function ReadIt({ e }: { e: Evaluation }) {
  const { c } = useTheme();
  const toast = useToast();
  const fail = useFailToast();
  const comment = useNote('ack', e.id);
  const send = useAction(
    async () => {
      const seen = { evaluations: [e] };
      const part = ({ evaluations }: Pick<VisitDetail, 'evaluations'>) =>
        evaluations?.find(({ id }) => id === e.id)?.ack_at ?? null;
      await asSeen({ path: path('visits', e.visit_id), seen, part });
      const text = comment.text.trim();
      return api.post<{ message: string }>(path('evaluations', e.id, 'ack'), { comment: text });
    },
    {
      invalidate: EVAL_PATHS,
      untilRead: true,
      onSuccess: ({ message }) => {
        toast(message);
        comment.forget();
      },
    },
  );
  const isOver = !!e.ack_at && !send.isPending;
  return (
    <View style={[styles.part, { borderTopColor: c.line2 }]}>
      {isOver ? (
        <OverNotice why="این ارزیابی روی گوشی دیگری تأیید شده است" />
      ) : (
        <>
          <T v="label">ارزیابی را خواندید؟</T>
          <T v="small" muted>
            با تأیید، ارزیاب می‌داند ارزیابی را دیده‌اید؛ اگر توضیح یا پاسخی دارید بنویسید.
          </T>
        </>
      )}
      <Field
        multiline
        editable={!send.isPending}
        maxLength={500}
        placeholder="پاسخ یا توضیح شما (اختیاری)"
        value={comment.text}
        onChangeText={(text) => comment.set({ text })}
      />
      {isOver ? (
        <Button title="بستن" onPress={comment.forget} />
      ) : (
        <Button
          kind="ok"
          icon="check"
          title="خواندم و تأیید می‌کنم"
          busy={send.isPending}
          onPress={() => send.mutate(undefined, { onError: fail })}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  part: { gap: space.s3, borderTopWidth: 1, paddingTop: space.s3 },
  line: { alignItems: 'flex-start' },
  text: { flex: 1 },
  comment: { padding: space.s3, borderRadius: radius.sm },
});
