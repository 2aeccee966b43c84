import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { api } from '@/core/client';
import { Button, useOneAtATime } from '@/core/controls';
import { errorText } from '@/core/status';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { ChatAction } from '../conversation/types';
import { actionTitle } from './actionTitle';

/** Takes an offered action over: a text when it is done with it, else nothing. */
export type OnAction = (action: ChatAction) => string | false | undefined;

interface ActionButtonProps {
  action: ChatAction;
  /** The conversation's, or empty. */
  customer: string;
  onAction: OnAction | undefined;
}

/** Works once: what came of it takes the button's place. */
export function ActionButton({ action, customer, onAction }: ActionButtonProps) {
  const { c } = useTheme();
  const [end, setEnd] = useState<{ ok: boolean; text: string } | null>(null);
  const [busy, run] = useOneAtATime();

  const press = () => {
    const taken = onAction?.(action);
    if (taken) return setEnd({ ok: true, text: taken });
    const whose = (action.type === 'plan_visit' && action.customer) || customer;
    if (!whose) return setEnd({ ok: false, text: 'این اقدام به مشتری مشخص نیاز دارد.' });
    run(() =>
      api.post<{ message: string }>('/chat/action', { customer: whose, action }).then(
        ({ message }) => setEnd({ ok: true, text: message }),
        (error) => setEnd({ ok: false, text: errorText(error) }),
      ),
    );
  };

  if (end)
    return (
      <T v="small" aria-live="polite" color={end.ok ? c.green : c.red}>
        {`${end.ok ? '✓' : '⚠️'} ${end.text}`}
      </T>
    );
  return (
    <View style={styles.start}>
      <Button small title={actionTitle(action)} busy={busy} onPress={press} />
    </View>
  );
}

const styles = StyleSheet.create({ start: { alignSelf: 'flex-start', maxWidth: '100%' } });
