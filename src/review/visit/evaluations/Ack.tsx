import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { api, path } from '@/core/client';
import { Button, Field } from '@/core/controls';
import { useFailToast } from '@/core/done';
import { jdate } from '@/core/format';
import { Row } from '@/core/layout';
import { useAction } from '@/core/reads';
import { Icon, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { useToast } from '@/core/toast';
import type { Evaluation } from '@/evaluation/Evaluation';
import { EVAL_PATHS } from '@/evaluation/filling';
import { useUser } from '@/services/session';

/** Whether the rep has read a final evaluation; the rep says so here. */
export function Ack({ e }: { e: Evaluation }) {
  const isOwn = String(e.rep_id) === useUser().id;
  const { c } = useTheme();
  if (e.ack_at) return <Read e={e} isOwn={isOwn} />;
  if (isOwn) return <ReadIt id={e.id} />;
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

function ReadIt({ id }: { id: number }) {
  const { c } = useTheme();
  const toast = useToast();
  const fail = useFailToast();
  const [comment, setComment] = useState('');
  const send = useAction(
    () => api.post<{ message: string }>(path('evaluations', id, 'ack'), { comment: comment.trim() }),
    { invalidate: EVAL_PATHS, untilRead: true, onSuccess: ({ message }) => toast(message) },
  );
  return (
    <View style={[styles.part, { borderTopColor: c.line2 }]}>
      <T v="label">ارزیابی را خواندید؟</T>
      <T v="small" muted>
        با تأیید، ارزیاب می‌داند ارزیابی را دیده‌اید؛ اگر توضیح یا پاسخی دارید بنویسید.
      </T>
      <Field
        multiline
        editable={!send.isPending}
        maxLength={500}
        placeholder="پاسخ یا توضیح شما (اختیاری)"
        value={comment}
        onChangeText={setComment}
      />
      <Button
        kind="ok"
        icon="check"
        title="خواندم و تأیید می‌کنم"
        busy={send.isPending}
        onPress={() => send.mutate(undefined, { onError: fail })}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  part: { gap: space.s3, borderTopWidth: 1, paddingTop: space.s3 },
  line: { alignItems: 'flex-start' },
  text: { flex: 1 },
  comment: { padding: space.s3, borderRadius: radius.sm },
});
