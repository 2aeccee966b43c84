import { StyleSheet, View } from 'react-native';
import { Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { radius, space, type ToneName, useTheme } from '@/core/theme';
import type { ComplianceFinding } from '@/visits/state';

const TONES: Partial<Record<string, ToneName>> = { high: 'red', medium: 'amber' };

interface ComplianceListProps {
  items: readonly ComplianceFinding[];
  /** For who reviews them: says who found each, and takes none lightly. */
  review?: boolean;
}

/** What a visit's report says that somebody has to look at. */
export const ComplianceList = ({ items, review = false }: ComplianceListProps) =>
  // biome-ignore lint/suspicious/noArrayIndexKey: findings have no id, and the same may come twice
  items.map((finding, index) => <Finding key={index} of={finding} review={review} />);

function Finding({ of, review }: { of: ComplianceFinding; review: boolean }) {
  const { type, label, quote, note, severity, source } = of;
  const { fg, bg } = useTheme().tone(TONES[severity] ?? (review ? 'amber' : 'neutral'));
  return (
    <View style={[styles.finding, { backgroundColor: bg, borderStartColor: fg }]}>
      <Row wrap>
        <T bold color={fg}>
          {label || type}
        </T>
        {review && (source === 'rule' ? <Badge label="قاعده" /> : <Badge label="هوش مصنوعی" tone="teal" />)}
      </Row>
      {quote ? <T>{`«${quote}»`}</T> : null}
      {note ? (
        <T v="small" muted>
          {note}
        </T>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  finding: { gap: space.s1, padding: space.s3, borderStartWidth: 3, borderRadius: radius.sm },
});
