import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { api, path } from '@/core/client';
import { Button, Chip, Field } from '@/core/controls';
import { Row } from '@/core/layout';
import { useAction } from '@/core/reads';
import { errorText, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { useToast } from '@/core/toast';
import { type Complaint, canComplain, keepRating, OTHER, ratingOf, ratings, ratingText } from './rating';
import type { NbaRating } from './types';

export interface NbaFeedbackProps {
  sid: string | number;
  /** Why it may not have been useful, as the server offers it. */
  reasons: readonly string[];
  /** Texts one size smaller. */
  compact?: boolean;
}

/** Asks whether a suggestion was useful. */
export const NbaFeedback = (props: NbaFeedbackProps) => <Feedback key={props.sid} {...props} />;

function Feedback({ sid, reasons, compact }: NbaFeedbackProps) {
  const toast = useToast();
  const sent = ratings.useNow().get(String(sid));
  /** Until something is pressed, what was sent decides. */
  const [step, setStep] = useState<'ask' | 'why' | null>(null);
  const [complaint, setComplaint] = useState<Complaint>({
    reason: sent?.reason ?? null,
    note: sent?.note ?? '',
  });
  const { reason, note } = complaint;
  const size = compact ? 'xs' : 'small';

  const send = useAction((rating: NbaRating) => api.post(path('suggestions', sid, 'feedback'), rating), {
    invalidate: ['/admin/suggestions'],
    onSuccess: (_, rating) => {
      keepRating(String(sid), rating);
      setStep(null);
    },
  });
  const rate = (rating: NbaRating) =>
    send.mutate(rating, { onError: (error) => toast(errorText(error), 'red') });

  if (sent && !step)
    return (
      <Row wrap>
        <T v={size} muted style={styles.text}>{`🙏 بازخورد ثبت شد (${ratingText(sent)}).`}</T>
        <Button small kind="ghost" title="تغییر" onPress={() => setStep('ask')} />
      </Row>
    );

  if (step !== 'why')
    return (
      <Row wrap>
        <T v={size} muted style={styles.text}>
          این پیشنهاد مفید بود؟
        </T>
        <Button
          small
          icon="thumb-up-outline"
          title="بله"
          busy={send.isPending}
          onPress={() => rate({ useful: true, reason: null, note: '' })}
        />
        <Button
          small
          icon="thumb-down-outline"
          title="نه"
          disabled={send.isPending}
          onPress={() => setStep('why')}
        />
        {sent && <Button small kind="ghost" title="انصراف" onPress={() => setStep(null)} />}
      </Row>
    );

  return (
    <View style={styles.column}>
      <T v={size} muted>
        چرا مفید نبود؟ یکی را انتخاب کنید یا بنویسید؛ پیشنهاد بعدی برای این پزشک آن را در نظر می‌گیرد.
      </T>
      <Stale on={send.isPending} gap={space.s2}>
        <Row wrap>
          {[...reasons, OTHER].map((one) => (
            <Chip
              key={one}
              label={one}
              on={one === reason}
              onPress={() => setComplaint({ note, reason: one === reason ? null : one })}
            />
          ))}
        </Row>
        <Field
          multiline
          maxLength={300}
          placeholder={reason === OTHER ? 'علت را بنویسید' : 'توضیح بیشتر (اختیاری)'}
          value={note}
          onChangeText={(text) => setComplaint({ reason, note: text })}
        />
      </Stale>
      <Row>
        <Button
          small
          kind="primary"
          title="ارسال"
          busy={send.isPending}
          disabled={!canComplain(complaint)}
          onPress={() => rate(ratingOf(complaint))}
        />
        <Button small kind="ghost" title="انصراف" disabled={send.isPending} onPress={() => setStep(null)} />
      </Row>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.s2 },
  text: { flexShrink: 1 },
});
