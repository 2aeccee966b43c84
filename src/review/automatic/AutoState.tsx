import { StyleSheet, View } from 'react-native';
import { jdate, when } from '@/core/format';
import { Row } from '@/core/layout';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { AutoDecision } from './types';

/** What became of the decision: reversed, or looked at and left as it is. */
export function AutoState({ a }: { a: AutoDecision }) {
  const { c } = useTheme();
  if (a.reversed_at)
    return (
      <View style={styles.column}>
        <Row>
          <Icon name="undo-variant" size={16} color={c.red} />
          <T v="small" color={c.red} style={styles.shrink}>
            {`برگردانده شد، ${when(a.reversed_at)}`}
          </T>
        </Row>
        {a.reverse_note ? (
          <T v="small" muted>
            {`توضیح: ${a.reverse_note}`}
          </T>
        ) : null}
      </View>
    );
  if (!a.sample || !a.checked_at) return null;
  return (
    <Row>
      <Icon name="check-circle-outline" size={16} color={c.green} />
      <T v="small" muted style={styles.shrink}>
        {`نمونه بررسی شد، ${jdate(a.checked_at)}`}
      </T>
    </Row>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.s1 },
  shrink: { flexShrink: 1 },
});
