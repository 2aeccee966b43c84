import { StyleSheet, View } from 'react-native';
import { when } from '@/core/format';
import { Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { Icon, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { AutoActions } from './AutoActions';
import { AutoState } from './AutoState';
import { isUnchecked } from './isUnchecked';
import { ModeBadge } from './ModeBadge';
import { RuleBadges } from './RuleBadges';
import type { AutoDecision } from './types';

interface AutoBlockProps {
  a: AutoDecision;
  /** The viewer isn't a rep. */
  manager: boolean;
}

/** Tells that the rules accepted the item on whose page it stands, and why. */
export function AutoBlock({ a, manager }: AutoBlockProps) {
  const { c } = useTheme();
  return (
    <View style={[styles.box, { borderColor: c.line, backgroundColor: c.surface2 }]}>
      <Row style={styles.top}>
        <Icon name="robot-outline" color={c.teal} />
        <Row wrap style={styles.title}>
          <T bold style={styles.shrink}>
            {a.reversed_at ? 'طبق قاعده خودکار پذیرفته و سپس برگردانده شد' : 'پذیرفته‌شده طبق قاعده خودکار'}
          </T>
          <ModeBadge a={a} />
          {manager && isUnchecked(a) && <Badge tone="violet" label="نمونه برای بررسی" />}
        </Row>
      </Row>
      {a.reason ? <T v="small">{a.reason}</T> : null}
      <RuleBadges rules={a.rules} />
      <T v="small" muted>
        {when(a.created_at)}
      </T>
      <AutoState a={a} />
      {manager && <AutoActions a={a} />}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: space.s2, padding: space.s3, borderWidth: 1, borderRadius: radius.sm },
  top: { alignItems: 'flex-start' },
  title: { flex: 1 },
  shrink: { flexShrink: 1 },
});
