import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { Fold } from '@/core/folding';
import { num, pct } from '@/core/format';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { GradingRound } from './GradingRound';
import { Dates, ReadOnlyWhy, RepList } from './RoundParts';
import { shareOf } from './roundRules';

interface PastRoundProps {
  r: GradingRound;
  last: boolean;
  /** It may be deleted. */
  canEdit: boolean;
  busy: boolean;
  onDelete: () => unknown;
}

/** A round that hasn't begun, or one that is over. */
export function PastRound({ r, last, canEdit, busy, onDelete }: PastRoundProps) {
  const { c } = useTheme();
  const isPlanned = r.state === 'planned';
  return (
    <View style={[styles.row, !last && { borderBottomWidth: 1, borderBottomColor: c.line2 }]}>
      <Row>
        <T bold numberOfLines={2} style={styles.grow}>
          {r.title}
        </T>
        {!isPlanned && <T v="small" muted>{`${num(r.graded)} از ${num(r.targets)} | ${pct(shareOf(r))}`}</T>}
      </Row>
      <Dates r={r} />
      {!isPlanned && !!r.reps?.length && (
        <Fold subtle title="مدرپ‌ها" n={r.reps.length}>
          <RepList reps={r.reps} />
        </Fold>
      )}
      {canEdit && r.can_close !== false ? (
        <Row>
          <Button small icon="delete-outline" title="حذف دوره" busy={busy} onPress={onDelete} />
        </Row>
      ) : (
        isPlanned && <ReadOnlyWhy r={r} verb="حذف" />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: space.s2, paddingVertical: space.s3 },
  grow: { flex: 1 },
});
