import { type RefObject, useDeferredValue, useEffect, useEffectEvent, useRef } from 'react';
import { Platform, ScrollView, StyleSheet, View } from 'react-native';
import { RefreshFailed } from '@/core/freshness';
import { Card, MAX_WIDTH, Screen, useToEdges } from '@/core/layout';
import { Press } from '@/core/press';
import { shownData } from '@/core/reads';
import { ErrorView, Loading } from '@/core/status';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { useUser } from '@/services/session';
import type { ChatTurn } from '../conversation/turns';
import { useChat } from '../conversation/useChat';
import { ChatInput } from '../thread/ChatInput';
import { ChatThread } from '../thread/ChatThread';
import { NewChat } from '../thread/NewChat';
import { type Said, useFollowing } from '../useFollowing';
import { type ChangeScope, type ChatAddress, exampleQuestion } from './address';
import { ManagerTopic } from './ManagerTopic';
import { Topic } from './Topic';

interface ChatPageProps {
  address: ChatAddress;
  /** A question that is being written outlives a change of what the conversation is about. */
  typedRef: RefObject<string>;
  change: ChangeScope;
  setPeriod: (period: string) => void;
  forgetQuestion: () => void;
}

function lastSaid(turns: readonly ChatTurn[]): Said {
  const last = turns.at(-1);
  // the end of an empty conversation is where its suggestions stand
  if (!last) return { name: '' };
  const state = last.role === 'answer' ? last.state : '';
  return { name: [turns.length, last.key, state].join('|'), isAnswer: state === 'done' };
}

/** So many turns are drawn at once: all of a long conversation take seconds on a small phone. */
const LATEST = 6;

/** One conversation. */
export function ChatPage({ address, typedRef, change, setPeriod, forgetQuestion }: ChatPageProps) {
  const { customer, rep, about, topic, period, q } = address;
  const isRep = useUser().role === 'rep';
  const toEdges = useToEdges();
  const chat = useChat({ customer, rep, about, ...(!isRep && { topic, period }) });
  const { history, turns, busy } = chat;
  const isRead = history.data !== undefined;
  const olderToo = useDeferredValue(isRead, false);
  const drawn = isRead && !olderToo ? turns.slice(-LATEST) : turns;
  const { scrollerRef, columnRef, questionRef, scrolling, follow, isAway, backToEnd } = useFollowing(
    lastSaid(turns),
    turns.length - drawn.length,
  );

  const ask = (question: string) => {
    follow();
    chat.ask(question);
  };

  const handed = useRef('');
  const askHanded = useEffectEvent(() => {
    // the effect may run again before the question has left the address
    if (handed.current === q) return;
    handed.current = q;
    ask(q);
    forgetQuestion();
  });
  const ready = isRead && !busy;
  useEffect(() => {
    if (q && ready) askHanded();
  }, [q, ready]);

  return (
    <Screen
      scroll={false}
      padded={false}
      footerInput
      footer={
        <ChatInput
          onAsk={ask}
          busy={busy}
          placeholder={exampleQuestion(address, isRep)}
          typedRef={typedRef}
        />
      }
    >
      <View style={styles.fill}>
        <ScrollView
          ref={scrollerRef}
          {...scrolling}
          keyboardShouldPersistTaps="handled"
          style={styles.scroller}
        >
          <View ref={columnRef} style={styles.column}>
            {isRep || about ? (
              <Topic scope={address} isRep={isRep} label={chat.label} change={change} />
            ) : (
              <ManagerTopic address={address} history={history.data} change={change} setPeriod={setPeriod} />
            )}
            <Card tone="ai" style={toEdges && [toEdges, styles.marked]}>
              <T v="title" role="heading">
                {about ? 'پرسش درباره همین خروجی' : 'از دستیار بپرسید'}
              </T>
              {history.isPending && <Loading />}
              {history.isError &&
                (shownData(history) ? (
                  <RefreshFailed />
                ) : (
                  <ErrorView error={history.error} retry={history.refetch} />
                ))}
              {isRead && !history.isFetching && turns.length === 0 && (
                <T muted>هنوز پرسشی نپرسیده‌اید؛ یکی از پرسش‌های زیر را بزنید یا بنویسید.</T>
              )}
              <ChatThread
                turns={drawn}
                starters={chat.starters}
                onAsk={ask}
                onStop={chat.stop}
                onRetry={chat.retry}
                busy={busy}
                customer={customer}
                askedRef={questionRef}
              />
              {turns.length > 0 && (
                <View style={styles.start}>
                  <NewChat chat={chat} />
                </View>
              )}
              <T v="xs" muted>
                {isRep
                  ? 'پاسخ فقط از داده‌های زلوان و پیام‌های مصوب است. پرسش بالینی را با Medical request به واحد پزشکی بفرستید.'
                  : 'پاسخ فقط از داده‌های تیم شما در زلوان است.'}
              </T>
            </Card>
          </View>
        </ScrollView>
        {isAway && <ToEnd onPress={backToEnd} />}
      </View>
    </Screen>
  );
}

function ToEnd({ onPress }: { onPress: () => void }) {
  const { c } = useTheme();
  return (
    <Press
      role="button"
      aria-label="رفتن به آخر گفت‌وگو"
      hitSlop={4}
      onPress={onPress}
      style={({ pressed }) => [
        styles.toEnd,
        { backgroundColor: c.surface, borderColor: c.line },
        pressed && styles.pressed,
      ]}
    >
      <Icon name="arrow-down" color={c.blue} />
    </Press>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  // a browser would keep the place as well, and move twice as far
  scroller: { flex: 1, ...Platform.select({ web: { overflowAnchor: 'none' } }) },
  column: {
    width: '100%',
    maxWidth: MAX_WIDTH,
    alignSelf: 'center',
    gap: space.s4,
    padding: space.s4,
  },
  // without its frame too, the card is marked as the assistant's
  marked: { borderStartWidth: 3 },
  start: { alignSelf: 'flex-start' },
  toEnd: {
    position: 'absolute',
    end: space.s3,
    bottom: space.s3,
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 20,
  },
  pressed: { opacity: 0.6 },
});
