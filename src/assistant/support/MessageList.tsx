import { StyleSheet, View } from 'react-native';
import { AnswerText } from '@/assistant/answer/AnswerText';
import { Button } from '@/core/controls';
import { T, useSpoken, useSpokenAnswer } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { BotBubble } from './BotBubble';
import type { SupportItem } from './conversation';
import { FeedbackCard } from './FeedbackCard';
import { LinkCard } from './LinkCard';
import { Typing } from './Typing';
import type { SupportMessage } from './types';
import { UserBubble } from './UserBubble';

interface MessageListProps {
  items: readonly SupportItem[];
  busy: boolean;
  onResend: (text: string, key: string) => void;
}

export function MessageList({ items, busy, onResend }: MessageListProps) {
  const last = items.at(-1);
  useSpokenAnswer(last?.kind === 'pending', last?.kind === 'message' ? last.message.text : undefined);
  return items.map((item) => {
    if (item.kind === 'pending') return <Typing key={item.key} />;
    if (item.kind === 'failed') {
      const { key, text, error } = item;
      return (
        <FailedMessage key={key} text={text} error={error} busy={busy} onResend={() => onResend(text, key)} />
      );
    }
    const { key, message } = item;
    if (message.role !== 'user') return <BotMessage key={key} message={message} />;
    return <UserBubble key={key} text={message.text ?? ''} />;
  });
}

function BotMessage({ message }: { message: SupportMessage }) {
  const links = message.links ?? [];
  return (
    <BotBubble>
      <AnswerText text={message.text ?? ''} />
      {(message.feedback ?? []).map((f) => (
        <FeedbackCard key={f.id} f={f} />
      ))}
      {links.length > 0 && (
        <View style={styles.links}>
          {links.map((link) => (
            <LinkCard key={link.ref} link={link} />
          ))}
        </View>
      )}
    </BotBubble>
  );
}

interface FailedMessageProps {
  text: string;
  error: string;
  busy: boolean;
  onResend: () => void;
}

function FailedMessage({ text, error, busy, onResend }: FailedMessageProps) {
  const { c } = useTheme();
  useSpoken(error);
  return (
    <>
      <UserBubble failed text={text} />
      <BotBubble>
        <T v="small" color={c.red}>{`⚠️ ${error}`}</T>
        <View style={styles.start}>
          <Button small icon="refresh" title="دوباره بفرست" disabled={busy} onPress={onResend} />
        </View>
      </BotBubble>
    </>
  );
}

const styles = StyleSheet.create({
  links: { gap: space.s2 },
  start: { alignSelf: 'flex-start' },
});
