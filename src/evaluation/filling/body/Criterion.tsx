import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Field } from '@/core/controls';
import { Row } from '@/core/layout';
import { Press } from '@/core/press';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { ANCHORS } from '@/evaluation/scores';
import type { EvalFields } from '../EvalFormHandle';
import { ScoreScale } from './ScoreScale';

interface CriterionProps extends Pick<EvalFields, 'setScore' | 'setNote'> {
  /** The criterion's. */
  id: string;
  label: string;
  /** 0 for none. */
  score: number;
  note: string;
  showMissing: boolean;
}

/** One of up to 80: whatever is typed or chosen elsewhere leaves it as it is. */
export const Criterion = memo(function Criterion(props: CriterionProps) {
  const { id, label, score, note, showMissing, setScore, setNote } = props;
  const { c } = useTheme();
  const [isNoting, setNoting] = useState(false);
  const isMissing = showMissing && !score;
  const hasNote = isNoting || !!note;
  return (
    <View style={[styles.box, isMissing && [styles.missing, { borderStartColor: c.amber }]]}>
      <T>{label}</T>
      <ScoreScale label={label} value={score} onChange={(next) => setScore(id, next)} />
      <Row style={styles.below}>
        <T v="small" muted color={isMissing ? c.amber : undefined} style={styles.anchor}>
          {isMissing ? 'برای ثبت نهایی امتیاز لازم است' : ANCHORS[score]}
        </T>
        {!hasNote && (
          <Press role="button" hitSlop={10} onPress={() => setNoting(true)} style={styles.link}>
            <Icon name="note-edit-outline" size={16} color={c.blue} />
            <T v="small" color={c.blue}>
              یادداشت
            </T>
          </Press>
        )}
      </Row>
      {hasNote && (
        <Field
          multiline
          autoFocus={isNoting}
          maxLength={300}
          aria-label={`یادداشت ${label}`}
          placeholder="یادداشت این معیار (اختیاری)"
          value={note}
          onChangeText={(text) => {
            // an emptied note stays open
            setNoting(true);
            setNote(id, text);
          }}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  box: { gap: space.s2 },
  missing: { borderStartWidth: 3, paddingStart: space.s2 },
  below: { minHeight: 22 },
  anchor: { flex: 1 },
  link: { flexDirection: 'row', alignItems: 'center', gap: space.s1 },
});
