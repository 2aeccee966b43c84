import { StyleSheet, View } from 'react-native';
import { type ChatAction, ChatInput, ChatThread, NewChat, useChat } from '@/assistant';
import { Fold } from '@/core/folding';
import { Card } from '@/core/layout';
import { ErrorView, Loading } from '@/core/status';
import { space } from '@/core/theme';
import type { CustomerRef } from '@/services/customers';
import { type Part, shows } from '../controller/part';
import { chatDraft } from './chatDraft';

export const DRAFT_CHAT = shows(['customer'], ['data', 'latest', 'dispatch']);

type ChatPart = Part<typeof DRAFT_CHAT>;

/** The assistant beside the form: it knows the visit as it is at each question. */
export function DraftChat({ f }: { f: ChatPart }) {
  const customer = f.s.customer?.id;
  const title = f.data?.c?.title;
  if (!customer || title === undefined) return null;
  return (
    <Card tone="ai">
      <Fold key={customer} title={`💬 پرسش از دستیار درباره ${title}`}>
        <Thread f={f} customer={customer} />
      </Fold>
    </Card>
  );
}

function Thread({ f, customer }: { f: ChatPart; customer: CustomerRef }) {
  const chat = useChat({ customer, draft: true }, () => chatDraft(f.latest()));
  const { history, turns, busy } = chat;
  if (history.isPending) return <Loading />;
  if (history.isError && !history.data) return <ErrorView error={history.error} retry={history.refetch} />;

  const addFollowup = (action: ChatAction) => {
    // a visit where nobody was there carries no follow-ups: the server takes it
    if (action.type !== 'add_followup' || f.latest().absent) return false;
    f.dispatch({ type: 'addFU', action: action.action ?? '', days: action.due_days ?? undefined });
    return 'به پیگیری‌های همین فرم اضافه شد.';
  };
  return (
    <View style={styles.thread}>
      {turns.length > 0 && (
        <View style={styles.end}>
          <NewChat chat={chat} />
        </View>
      )}
      <ChatThread
        turns={turns}
        starters={chat.starters}
        onAsk={chat.ask}
        onStop={chat.stop}
        onRetry={chat.retry}
        busy={busy}
        customer={customer}
        onAction={addFollowup}
      />
      <ChatInput
        busy={busy}
        placeholder="مثلاً: اگر پزشک بپرسد چرا نسخه داخلی نه، چه بگویم؟"
        onAsk={chat.ask}
      />
    </View>
  );
}

const styles = StyleSheet.create({ thread: { gap: space.s3 }, end: { alignSelf: 'flex-end' } });
