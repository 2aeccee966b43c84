import { StyleSheet, View } from 'react-native';
import { Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { radius, space, useTheme } from '@/core/theme';
import type { AutoDecisionRule } from './types';

/** The rules that decided, each with its value and where that was set. */
export function RuleBadges({ rules }: { rules: readonly AutoDecisionRule[] | null | undefined }) {
  const { c } = useTheme();
  if (!rules?.length) return null;
  return (
    <Row wrap gap={space.s1}>
      {rules.map(({ key, label, value_fa, source }) => {
        const origin = typeof source === 'string' ? source : source?.label;
        return (
          // the block around them has the colour of a neutral badge
          <View key={key} style={[styles.edge, { borderColor: c.line }]}>
            <Badge label={`${label}: ${value_fa}${origin ? ` · ${origin}` : ''}`} />
          </View>
        );
      })}
    </Row>
  );
}

const styles = StyleSheet.create({
  edge: { flexShrink: 1, maxWidth: '100%', borderWidth: 1, borderRadius: radius.pill },
});
