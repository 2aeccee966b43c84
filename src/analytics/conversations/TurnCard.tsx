import { StyleSheet, View } from 'react-native';
import { TextLink } from '@/core/controls';
import { ClampText, Mini } from '@/core/data';
import { fa, when } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { figure, rows } from '@/core/reads';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import type { AssistantTurn } from './AssistantReview';

type Labels = Record<string, string> | null | undefined;

interface TurnCardProps {
  turn: AssistantTurn;
  /** Names of the kinds of data, and of flags. */
  tools: Labels;
  flags: Labels;
}

/** What a rep asked the assistant, what he was told, and what he thought of it. */
export function TurnCard({ turn, tools: toolNames, flags: flagNames }: TurnCardProps) {
  const { c } = useTheme();
  const { question, text, feedback_note } = turn;
  const flags = rows(turn.flags);
  const tools = rows(turn.tools);
  return (
    <Card tone={flags.length > 0 || figure(turn.feedback) === -1 ? 'warn' : undefined}>
      <Head turn={turn} />
      {question ? (
        <View style={[styles.bubble, styles.question, { backgroundColor: c.surface2 }]}>
          <T v="small">{question}</T>
        </View>
      ) : null}
      <View style={[styles.bubble, styles.answer, { backgroundColor: c.blueSoft }]}>
        <ClampText text={text ?? ''} lines={5} />
      </View>
      {feedback_note ? <T v="small">{`نظر مدرپ: ${feedback_note}`}</T> : null}
      {tools.length > 0 && (
        <Row wrap gap={space.s1}>
          <T v="xs" muted>
            داده‌های بررسی‌شده:
          </T>
          {tools.map(({ name }, at) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the same kind may come twice
            <Mini key={at} label={toolNames?.[name] ?? name} />
          ))}
        </Row>
      )}
      {flags.map(({ type, quote }, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the same kind may come twice
        <Row key={at} wrap>
          <Badge label={flagNames?.[type] ?? type} tone="red" />
          {quote ? (
            <T v="small" muted style={styles.quote}>
              {`«${quote}»`}
            </T>
          ) : null}
        </Row>
      ))}
    </Card>
  );
}

function Head({ turn }: { turn: AssistantTurn }) {
  const { rep, rep_id, created_at, customer, ctype, cid, channel, visit_id } = turn;
  const feedback = figure(turn.feedback);
  const isAbout = customer?.title && ctype && cid != null;
  const fact = (text: string) => (
    <T v="small" muted>
      {text}
    </T>
  );
  return (
    <View>
      <Row wrap gap={6}>
        <T bold>{rep?.name || fa(rep_id)}</T>
        {feedback === 1 && <Badge label="👍 مفید بود" tone="green" />}
        {feedback === -1 && <Badge label="👎 مفید نبود" tone="red" />}
      </Row>
      <Row texts gap={6}>
        {fact(when(created_at))}
        {isAbout ? (
          <Row gap={6} style={styles.link}>
            {fact('|')}
            <TextLink label={customer.title} onPress={() => openPage(`/customer/${ctype}/${cid}`)} />
          </Row>
        ) : (
          fact('| دستیار روزانه')
        )}
        {fact(`| ${channel === 'bale' ? 'بله' : 'پنل'}`)}
        {visit_id != null && (
          <Row gap={6}>
            {fact('|')}
            <TextLink label={`ویزیت #${fa(visit_id)}`} onPress={() => openPage(`/visit/${visit_id}`)} />
          </Row>
        )}
      </Row>
    </View>
  );
}

const styles = StyleSheet.create({
  bubble: { maxWidth: '92%', padding: space.s3, borderRadius: radius.md },
  question: { alignSelf: 'flex-start' },
  answer: { alignSelf: 'flex-end' },
  quote: { flexShrink: 1 },
  link: { maxWidth: '100%', alignItems: 'flex-start' },
});
