import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { api } from '@/core/client';
import { useToday } from '@/core/clock';
import { Button, useOneAtATime } from '@/core/controls';
import { errorText } from '@/core/status';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { ChatAction } from '../conversation/types';
import { actionTitle } from './actionTitle';
import { useTakenAction } from './takenActions';

/** Takes an offered action over: a text when it is done with it, else nothing. */
export type OnAction = (action: ChatAction) => string | false | undefined;

interface ActionButtonProps {
  action: ChatAction;
  /** Names it among all that were ever offered; null where the server didn't store the answer. */
  name: string | null;
  /** The conversation's, or empty. */
  customer: string;
  onAction: OnAction | undefined;
}

const send = async (customer: string, action: ChatAction): Promise<string> => {
  const { message } = await api.post<{ message?: string | null }>('/chat/action', { customer, action });
  return message || 'انجام شد.';
};

const UNSURE = 'پاسخی از سرور نرسید؛ شاید انجام شده باشد. پیش از افزودن دوباره، برنامه و پیگیری‌ها را ببینید.';

/** Works once: what came of it takes the button's place. */
export function ActionButton({ action, name, customer, onAction }: ActionButtonProps) {
  const { c } = useTheme();
  const today = useToday();
  const taken = useTakenAction(name);
  const [ended, setEnd] = useState<{ ok: boolean; text: string } | null>(null);
  const [busy, run] = useOneAtATime();
  // while it is tried again that word stays: without it the next offer would move under the thumb
  const [wasUnsure, setWasUnsure] = useState(false);
  const isUnsure = taken.isUnsure || (busy && wasUnsure);
  const end = isUnsure ? { ok: false, text: UNSURE } : taken.end ? { ok: true, text: taken.end } : ended;

  const press = () => {
    const handled = onAction?.(action);
    if (handled) return setEnd({ ok: true, text: handled });
    const whose = (action.type === 'plan_visit' && action.customer) || customer;
    if (!whose) return setEnd({ ok: false, text: 'این اقدام به مشتری مشخص نیاز دارد.' });
    setWasUnsure(taken.isUnsure);
    run(() =>
      taken.take(send(whose, action)).then(
        (text) => setEnd({ ok: true, text }),
        (error) => setEnd({ ok: false, text: errorText(error) }),
      ),
    );
  };

  // without a connection it never went out: who opens the conversation again can take it after a look
  const isOffered = !end || (isUnsure && !ended);
  return (
    <>
      {end && (
        <T v="small" aria-live="polite" color={end.ok ? c.green : c.red}>
          {`${end.ok ? '✓' : '⚠️'} ${end.text}`}
        </T>
      )}
      {isOffered && (
        <View style={styles.start}>
          <Button small title={actionTitle(action, today)} busy={busy || taken.busy} onPress={press} />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({ start: { alignSelf: 'flex-start', maxWidth: '100%' } });
