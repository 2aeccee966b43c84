import type { Href } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { FoldCard } from '@/core/folding';
import { when } from '@/core/format';
import { Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Press } from '@/core/press';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { isOffered } from '@/desk/isOffered';
import { useUser } from '@/services/session';
import type { RecentDecision } from './ApprovalsQueue';

/** What was decided lately, and by whom. */
export function RecentDecisions({ rows }: { rows: readonly RecentDecision[] }) {
  return (
    <FoldCard title="تصمیم‌های اخیر" n={rows.length}>
      {rows.length === 0 ? <T muted>—</T> : rows.map((one) => <Decided key={one.id} of={one} />)}
    </FoldCard>
  );
}

function Decided({ of }: { of: RecentDecision }) {
  const { c } = useTheme();
  const { role } = useUser();
  const { ts, text, by, delegate, self_decided } = of;
  const link = of.link && isOffered(role, of.link) ? (of.link as Href) : undefined;
  const content = (
    <>
      <T v="xs" muted style={styles.time}>
        {when(ts)}
      </T>
      <View style={styles.text}>
        <T v="small" color={link ? c.blue : undefined}>
          {text}
        </T>
        {!!by && (
          <Row wrap gap={space.s1}>
            <Badge label={`توسط ${by}`} tone={delegate ? 'amber' : 'neutral'} />
            {self_decided && (
              <Badge tone="blue" label={text.includes('تأیید') ? 'تأیید توسط خود' : 'رد توسط خود'} />
            )}
          </Row>
        )}
      </View>
    </>
  );
  if (!link) return <View style={styles.row}>{content}</View>;
  return (
    <Press
      role="link"
      onPress={() => openPage(link)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {content}
    </Press>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: space.s2, paddingVertical: space.s2 },
  time: { width: 96 },
  text: { flex: 1, gap: space.s1 },
  pressed: { opacity: 0.6 },
});
