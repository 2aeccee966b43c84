import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Chip } from '@/core/controls';
import { Row } from '@/core/layout';
import { T, useSpoken, useSpokenAnswer } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { Bubble } from '../answer/Bubble';
import type { ChatTurn } from '../conversation/turns';
import type { OnAction } from './ActionButton';
import { Answer } from './Answer';
import { Pending } from './Pending';

interface ChatThreadProps {
  turns: readonly ChatTurn[];
  /** The questions on offer. */
  starters: readonly string[];
  onAsk: (question: string) => void;
  onStop?: () => void;
  onRetry?: (key: string, question: string) => void;
  busy: boolean;
  /** The conversation's, or empty. */
  customer: string;
  onAction?: OnAction;
  /** Gets the row of the last question. */
  askedRef?: Ref<View>;
}

export function ChatThread(props: ChatThreadProps) {
  const { turns, starters, onAsk, onStop, onRetry, busy, customer, onAction, askedRef } = props;
  const asked = turns.findLast(({ role }) => role === 'user');
  const last = turns.at(-1);
  const state = last?.role === 'answer' ? last.state : undefined;
  useSpokenAnswer(
    state === 'pending' || state === 'awaited',
    last?.role === 'answer' && last.state === 'done' ? last.r.answer : undefined,
  );
  const answered = turns.some((turn) => turn.role === 'answer' && turn.state === 'done');
  return (
    <View style={styles.thread}>
      {turns.map((turn) => (
        <View key={turn.key} ref={turn === asked ? askedRef : undefined}>
          {turn.role === 'user' && <Bubble role={turn.role} text={turn.text} />}
          {turn.role === 'answer' && turn.state === 'pending' && <Pending stop={onStop} />}
          {turn.role === 'answer' && turn.state === 'awaited' && <Pending />}
          {turn.role === 'answer' && turn.state === 'done' && (
            <Answer r={turn.r} customer={customer} onAction={onAction} />
          )}
          {turn.role === 'answer' && (turn.state === 'error' || turn.state === 'stopped') && (
            <NoAnswer
              error={turn.state === 'error' ? turn.error : null}
              busy={busy}
              retry={onRetry && (() => onRetry(turn.key, turn.q))}
            />
          )}
        </View>
      ))}
      {starters.length > 0 && !busy && (
        <View style={styles.offer}>
          {answered && (
            <T v="small" muted>
              پرسش‌های بعدی
            </T>
          )}
          <Row wrap>
            {starters.map((question) => (
              <Chip key={question} label={question} onPress={() => onAsk(question)} />
            ))}
          </Row>
        </View>
      )}
    </View>
  );
}

interface NoAnswerProps {
  /** None when the user stopped the question. */
  error: string | null;
  busy: boolean;
  retry: (() => void) | undefined;
}

function NoAnswer({ error, busy, retry }: NoAnswerProps) {
  const { c } = useTheme();
  useSpoken(error);
  return (
    <Bubble>
      <T v="small" muted color={error === null ? undefined : c.red}>
        {error === null ? '⏹ پاسخ متوقف شد.' : `⚠️ ${error}`}
      </T>
      {retry && (
        <View style={styles.start}>
          <Button small title="دوباره بپرس" icon="refresh" disabled={busy} onPress={retry} />
        </View>
      )}
    </Bubble>
  );
}

const styles = StyleSheet.create({
  thread: { gap: space.s3 },
  offer: { gap: space.s2 },
  start: { alignSelf: 'flex-start' },
});
