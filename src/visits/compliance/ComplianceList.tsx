import { StyleSheet, View } from 'react-native';
import { T } from '@/core/text';
import { radius, space, type ToneName, useTheme } from '@/core/theme';
import type { ComplianceFinding } from '@/visits/state';

const TONES: Partial<Record<string, ToneName>> = { high: 'red', medium: 'amber' };

/** What a visit's report says that somebody has to look at. */
export const ComplianceList = ({ items }: { items: readonly ComplianceFinding[] }) =>
  // biome-ignore lint/suspicious/noArrayIndexKey: findings have no id, and the same may come twice
  items.map((finding, index) => <Finding key={index} of={finding} />);

function Finding({ of: { type, label, quote, note, severity } }: { of: ComplianceFinding }) {
  const { fg, bg } = useTheme().tone(TONES[severity] ?? 'neutral');
  return (
    <View style={[styles.finding, { backgroundColor: bg, borderStartColor: fg }]}>
      <T bold color={fg}>
        {label || type}
      </T>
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
