import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Chip } from '@/core/controls';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { Press } from '@/core/press';
import { useApi, useRefetchOnFocus } from '@/core/reads';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { ChatHistory } from '../conversation/types';
import { historyQuery } from '../conversation/useHistory';
import { ChatInput } from '../thread/ChatInput';
import { useAskAssistant } from './useAskAssistant';

interface FollowUpProps {
  /** The output of the assistant that it stands under: a kind and an id. */
  about: string;
  customer?: string;
  /** Without a field to write in. */
  compact?: boolean;
  /** A rule above it. */
  divider?: boolean;
  title?: string;
}

const STARTERS = 3;

/** The way to ask about what stands above. */
export function FollowUp(props: FollowUpProps) {
  const { about, customer = '', compact, divider = true, title = 'پرسش بیشتر از دستیار' } = props;
  const { c } = useTheme();
  const open = useAskAssistant();
  const history = useApi<ChatHistory>('/chat', historyQuery({ customer, rep: '', about, topic: '' }), {
    staleTime: 30_000,
    retry: false,
  });
  const left = useRef(false);
  // back from the assistant, where more was asked; `KeepFresh` leaves alone what has a `staleTime`
  useRefetchOnFocus(() => {
    if (left.current) void history.refetch();
    left.current = false;
  });
  if (history.isError && !history.data) return null;

  const starters = history.data?.starters ?? [];
  const asked = (history.data?.turns ?? []).filter(({ role }) => role === 'user').length;
  const more = asked > 0 ? `ادامه گفتگو (${fa(asked)} پرسش) ←` : compact && 'پرسش دیگر ←';
  const ask = (q?: string) => {
    left.current = true;
    open({ about, customer, q });
  };

  return (
    <View style={[styles.box, divider && [styles.divided, { borderTopColor: c.line2 }]]}>
      <Row>
        <Icon name="chat-question-outline" color={c.brand} />
        <T v="small" bold color={c.brand} style={styles.title}>
          {title}
        </T>
        {more && (
          <Press role="link" hitSlop={10} onPress={() => ask()}>
            <T v="small" color={c.blue}>
              {more}
            </T>
          </Press>
        )}
      </Row>
      {starters.length > 0 && (
        <Row wrap>
          {starters.slice(0, STARTERS).map((question) => (
            <Chip key={question} label={question} onPress={() => ask(question)} />
          ))}
        </Row>
      )}
      {!compact && (
        <ChatInput leaves placeholder="پرسش خود را بنویسید …" onAsk={(question) => ask(question.trim())} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: space.s2 },
  divided: { borderTopWidth: 1, marginTop: space.s2, paddingTop: space.s3 },
  title: { flex: 1 },
});
