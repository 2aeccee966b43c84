import { Stack, useLocalSearchParams } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { RefreshFailed } from '@/core/freshness';
import { Row, Screen } from '@/core/layout';
import { useConfirm } from '@/core/prompts';
import { useApi } from '@/core/reads';
import { ErrorView, Loading } from '@/core/status';
import { space } from '@/core/theme';
import { type Said, useFollowing } from '../useFollowing';
import { Composer } from './Composer';
import { type Conversation, canRestart, isBusy } from './conversation';
import { FeedbackSheet } from './FeedbackSheet';
import type { FeedbackKind } from './feedbackKinds';
import { HeaderIcon } from './HeaderIcon';
import { MessageList } from './MessageList';
import { NextSteps } from './NextSteps';
import { QuotaLine } from './QuotaLine';
import { ThreadsSheet } from './ThreadsSheet';
import type { SupportHome } from './types';
import { useConversation } from './useConversation';
import { Welcome } from './Welcome';

/** A thread that is opened again shows its end again, though nothing new was said in it. */
function lastSaid({ items, opening, count }: Conversation): Said | undefined {
  const last = items.at(-1);
  if (!last || opening !== null) return;
  return { name: `${count} ${last.key}` };
}

/** The conversation with the support bot, which knows the app and none of the user's data. */
export function SupportScreen() {
  const confirm = useConfirm();
  const { thread: wanted, screen = '' } = useLocalSearchParams<{ thread?: string; screen?: string }>();
  const home = useApi<SupportHome>('/support', {}, { onOpen: 'read' });
  const support = useConversation(screen);
  const { conversation } = support;
  const { thread, items, suggested, sending, opening } = conversation;
  const { scrollerRef, follow, scrolling } = useFollowing(lastSaid(conversation));
  const [sheet, setSheet] = useState<'threads' | 'feedback' | null>(null);
  const [kind, setKind] = useState<FeedbackKind>('bug');
  const busy = isBusy(conversation);
  const quota = conversation.quota ?? home.data;

  const send = (text: string, again?: string) => {
    const taken = support.send(text, again);
    if (taken) follow();
    return taken;
  };

  const open = (id: number) => {
    setSheet(null);
    support.open(id);
    follow();
  };

  const restart = async () => {
    const leave =
      items.length === 0 ||
      (await confirm(
        'گفتگوی جدید',
        'این گفتگو در «گفتگو‌های قبلی» می‌ماند و گفتگوی جدیدی شروع می‌شود.',
        'شروع گفتگوی جدید',
        'primary',
      ));
    if (leave) support.restart();
  };

  const giveFeedback = (start: FeedbackKind) => {
    setKind(start);
    setSheet('feedback');
  };

  // The address may name a thread: it opens once.
  const opened = useRef(false);
  useEffect(() => {
    if (opened.current || !Number(wanted)) return;
    opened.current = true;
    open(Number(wanted));
  });

  const start = (
    <>
      {home.isError &&
        (home.data ? <RefreshFailed /> : <ErrorView error={home.error} retry={home.refetch} />)}
      {(home.data || !home.isError) && (
        <Welcome
          home={home.data}
          onSend={send}
          onFeedback={giveFeedback}
          onOpen={open}
          onAllThreads={() => setSheet('threads')}
        />
      )}
    </>
  );

  const talk = (
    <>
      <MessageList items={items} busy={busy} onResend={send} />
      {!sending && <NextSteps suggested={suggested} onSend={send} onFeedback={() => giveFeedback('bug')} />}
    </>
  );

  return (
    <>
      <Stack.Screen
        options={{
          headerRight: () => (
            <Row>
              <HeaderIcon icon="history" label="گفتگو‌های قبلی" onPress={() => setSheet('threads')} />
              <HeaderIcon
                icon="chat-plus-outline"
                label="گفتگوی جدید"
                disabled={!canRestart(conversation)}
                onPress={restart}
              />
            </Row>
          ),
        }}
      />
      <Screen
        scroll={false}
        padded={false}
        maxWidth={760}
        footerInput
        footer={<Composer onSend={send} busy={busy} />}
      >
        <ScrollView
          ref={scrollerRef}
          {...scrolling}
          // a new conversation begins at the top
          key={items.length > 0 ? 'talk' : 'start'}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.page}
        >
          <View style={styles.column}>
            {opening !== null && <Loading label="در حال باز کردن گفتگو…" />}
            {opening === null && (items.length > 0 ? talk : start)}
            {quota && <QuotaLine quota={quota} />}
          </View>
        </ScrollView>
      </Screen>
      <ThreadsSheet
        open={sheet === 'threads'}
        onClose={() => setSheet(null)}
        threads={home.data?.threads ?? []}
        current={thread}
        onPick={open}
        waiting={sending}
      />
      <FeedbackSheet open={sheet === 'feedback'} onClose={() => setSheet(null)} onSend={send} start={kind} />
    </>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1 },
  column: { flexGrow: 1, gap: space.s4, padding: space.s4, paddingBottom: space.s5 },
});
