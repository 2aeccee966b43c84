import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Field, PointsField, readPoints } from '@/core/controls';
import { fa, round2 } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { CriterionField } from './CriterionField';
import { addCriterion, type Edit, moveDim, removeDim, setDim } from './edits';
import { type DimRow, LIMITS } from './FormDraft';
import { isShare } from './points';
import { Tiny } from './Tiny';

interface DimEditorProps {
  dim: DimRow;
  /** Its place among all of them. */
  at: number;
  count: number;
  edit: (change: Edit) => void;
}

/** One dimension: drawn again only when it changes itself. */
export const DimEditor = memo(function DimEditor({ dim, at, count, edit }: DimEditorProps) {
  const { c } = useTheme();
  const { id, label, weight, criteria } = dim;
  return (
    <Card>
      <Row gap={0}>
        <View style={[styles.number, { backgroundColor: c.blueSoft }]}>
          <T v="small" bold color={c.blue}>
            {fa(at + 1)}
          </T>
        </View>
        <T bold numberOfLines={2} style={styles.label}>
          {label.trim() || 'بعد تازه'}
        </T>
        <Tiny icon="arrow-up" label="بالاتر" disabled={at === 0} onPress={() => edit(moveDim(id, -1))} />
        <Tiny
          icon="arrow-down"
          label="پایین‌تر"
          disabled={at === count - 1}
          onPress={() => edit(moveDim(id, 1))}
        />
        <Tiny
          danger
          icon="delete-outline"
          label="حذف بعد"
          disabled={count === 1}
          onPress={() => edit(removeDim(id))}
        />
      </Row>
      <Row style={styles.top}>
        <View style={styles.name}>
          <Field
            label="نام بعد"
            placeholder="مثلاً مهارت‌های فروش"
            maxLength={80}
            value={label}
            onChangeText={(text) => edit(setDim(id, { label: text }))}
          />
        </View>
        <View style={styles.weight}>
          <PointsField
            label="وزن"
            placeholder="۲۰"
            maxLength={6}
            error={weight.trim() && !isShare(readPoints(weight)) ? 'نامعتبر' : undefined}
            value={weight}
            onChangeText={(text) => edit(setDim(id, { weight: text }))}
          />
        </View>
      </Row>
      <T v="xs" muted>
        {worthOf(dim)}
      </T>
      <T v="label">
        معیار‌ها
        <T v="small" muted>{`  ${fa(criteria.length)} از ${fa(LIMITS.criteria)}`}</T>
      </T>
      {criteria.map((one, place) => (
        <CriterionField key={one.id} dim={id} row={one} at={place} only={criteria.length === 1} edit={edit} />
      ))}
      <Row>
        <Button
          small
          icon="plus"
          title="افزودن معیار"
          disabled={criteria.length >= LIMITS.criteria}
          onPress={() => edit(addCriterion(id))}
        />
      </Row>
    </Card>
  );
});

function worthOf({ weight, criteria }: DimRow): string {
  const points = readPoints(weight);
  const count = criteria.filter(({ label }) => label.trim()).length;
  return points && count
    ? `هر معیار تا ${fa(round2(points / count))} امتیاز (امتیاز ۱ تا ۵)`
    : 'وزن، سهم این بعد از ۱۰۰ امتیاز است.';
}

const styles = StyleSheet.create({
  number: {
    minWidth: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
  },
  label: { flex: 1, marginStart: space.s2 },
  top: { alignItems: 'flex-start' },
  name: { flex: 1 },
  weight: { width: 88 },
});
