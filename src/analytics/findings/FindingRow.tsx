import { StyleSheet, View } from 'react-native';
import { IconButton, TextLink } from '@/core/controls';
import { Row } from '@/core/layout';
import { Press } from '@/core/press';
import { Badge } from '@/core/status';
import { Icon, T } from '@/core/text';
import { space, type ToneName, useTheme } from '@/core/theme';
import { type BiInsight, faText } from '../context';

const LEVEL_TONE: Readonly<Record<string, ToneName>> = { high: 'red', mid: 'amber', low: 'neutral' };

interface FindingRowProps {
  finding: BiInsight;
  /** No rule under it. */
  last: boolean;
  /** Without it there are no records to show. */
  onRecords?: () => void;
  onAsk: () => void;
  /** A question is being prepared, perhaps about another finding. */
  busy: boolean;
  asked: boolean;
  rating: boolean | undefined;
  onRate: (useful: boolean) => void;
}

export function FindingRow(props: FindingRowProps) {
  const { finding, last, onRecords, onAsk, busy, asked, rating, onRate } = props;
  const { title, detail, level, level_fa } = finding;
  const { c } = useTheme();
  return (
    <View style={[styles.row, !last && { borderBottomWidth: 1, borderBottomColor: c.line2 }]}>
      <Row style={styles.head}>
        {level_fa ? <Badge label={level_fa} tone={LEVEL_TONE[level ?? ''] ?? 'neutral'} /> : null}
        <T bold style={styles.title}>
          {faText(title)}
        </T>
      </Row>
      {detail ? (
        <T v="small" muted>
          {faText(detail)}
        </T>
      ) : null}
      <View style={styles.actions}>
        {onRecords && (
          <View>
            <TextLink label="مشاهده رکورد‌ها ←" onPress={onRecords} />
          </View>
        )}
        <Ask title={title} busy={busy} asked={asked} onPress={onAsk} />
        {rating === undefined ? (
          <Row style={styles.end}>
            <IconButton small icon="thumb-up-outline" label="مفید بود" onPress={() => onRate(true)} />
            <IconButton small icon="thumb-down-outline" label="مفید نبود" onPress={() => onRate(false)} />
          </Row>
        ) : (
          <T v="xs" muted style={styles.end}>
            {`سپاس؛ این نوع یافته ${rating ? 'بالاتر' : 'پایین‌تر'} می‌آید.`}
          </T>
        )}
      </View>
    </View>
  );
}

interface AskProps {
  title: string;
  busy: boolean;
  asked: boolean;
  onPress: () => void;
}

function Ask({ title, busy, asked, onPress }: AskProps) {
  const { c } = useTheme();
  return (
    <Press
      role="button"
      aria-label={`پرسش از دستیار درباره: ${title}`}
      aria-busy={asked}
      disabled={busy}
      onPress={onPress}
      hitSlop={4}
      style={({ pressed }) => [styles.ask, { opacity: busy && !asked ? 0.4 : pressed ? 0.6 : 1 }]}
    >
      <Icon name="chat-question-outline" size={18} color={c.blue} />
      <T v="small" color={c.blue}>
        {asked ? 'لحظه‌ای …' : 'پرسش از دستیار'}
      </T>
    </Press>
  );
}

const styles = StyleSheet.create({
  row: { gap: space.s1, paddingVertical: space.s3 },
  head: { alignItems: 'flex-start' },
  title: { flex: 1 },
  // the links are as high as a thumb needs: lines need no gap between them
  actions: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: space.s3 },
  ask: { flexDirection: 'row', alignItems: 'center', gap: space.s1, minHeight: 36 },
  end: { flexShrink: 1, marginStart: 'auto' },
});
