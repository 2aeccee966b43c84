import type { Href } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { fa, hm } from '@/core/format';
import { Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { isOffered } from '@/desk/isOffered';
import {
  AutoActions,
  type AutoDecision,
  AutoState,
  isUnchecked,
  ModeBadge,
  RuleBadges,
} from '@/review/automatic';
import { useUser } from '@/services/session';

/** One decision that the rules took. */
export function DecisionRow({ a, last }: { a: AutoDecision; last: boolean }) {
  const { c } = useTheme();
  const { role } = useUser();
  const { kind, kind_fa, rep, rep_id, ref_id, reason, created_at, rules, reversed_at, link } = a;
  return (
    <View
      style={[
        styles.row,
        !!reversed_at && styles.reversed,
        !last && { borderBottomWidth: 1, borderBottomColor: c.line2 },
      ]}
    >
      <Row style={styles.head}>
        <View style={styles.grow}>
          <T bold numberOfLines={2}>
            {`${kind_fa ?? ''} · ${rep?.name || fa(rep_id)}`}
          </T>
          {!!reason && <T v="small">{reason}</T>}
        </View>
        <T v="xs" muted>
          {hm(created_at)}
        </T>
      </Row>
      <Row wrap>
        <ModeBadge a={a} />
        {isUnchecked(a) && <Badge label="نمونه" tone="violet" />}
        {!!reversed_at && <Badge label="برگردانده‌شده" tone="red" />}
      </Row>
      <RuleBadges rules={rules} />
      <AutoState a={a} />
      <Row wrap>
        {!!link && isOffered(role, link) && (
          <Button
            small
            kind="ghost"
            icon="open-in-new"
            title={kind === 'visit' ? `ویزیت #${fa(ref_id)}` : 'باز کردن'}
            onPress={() => openPage(link as Href)}
          />
        )}
        <AutoActions a={a} />
      </Row>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: space.s2, paddingVertical: space.s3 },
  reversed: { opacity: 0.85 },
  head: { alignItems: 'flex-start' },
  grow: { flex: 1 },
});
