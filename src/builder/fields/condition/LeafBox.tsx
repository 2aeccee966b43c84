import { StyleSheet, View } from 'react-native';
import { type DraftTest, opsFor, opWord, takesValue } from '@/builder/spec/conditions';
import { IconButton, Select } from '@/core/controls';
import { Row } from '@/core/layout';
import { radius, space, useTheme } from '@/core/theme';
import { type FieldDef, fieldLabel, type Op } from '@/records/definitions';
import { ValueInput } from './ValueInput';

interface LeafBoxProps {
  leaf: DraftTest;
  fields: readonly FieldDef[];
  /** Those that it may name. */
  targets: readonly FieldDef[];
  onChange: (leaf: DraftTest) => void;
  onRemove: () => void;
}

/** One test of a condition. */
export function LeafBox({ leaf, fields, targets, onChange, onRemove }: LeafBoxProps) {
  const { c } = useTheme();
  const field = fields.find(({ key }) => key === leaf.field);
  const { op } = leaf;

  const choose = (key: string) => {
    if (key === leaf.field) return;
    const target = targets.find((one) => one.key === key);
    onChange({ field: key, op: (target && opsFor(target.kind)[0]) ?? null });
  };
  const compare = (next: Op) => {
    const keepsValue = (next === 'in') === (op === 'in');
    onChange({ field: leaf.field, op: next, ...(keepsValue && 'value' in leaf && { value: leaf.value }) });
  };

  return (
    <View style={[styles.box, { borderColor: c.line }]}>
      <Row style={styles.top}>
        <View style={styles.field}>
          <Select
            label="فیلد"
            value={leaf.field}
            options={targets.map((one) => ({ value: one.key, label: fieldLabel(one) }))}
            onChange={choose}
          />
        </View>
        <IconButton icon="close" label="برداشتن این شرط" onPress={onRemove} />
      </Row>
      {field && (
        <Select
          label="مقایسه"
          value={op}
          options={opsFor(field.kind).map((one) => ({ value: one, label: opWord(one, field.kind) }))}
          onChange={compare}
        />
      )}
      {field && takesValue(op) && (
        <ValueInput
          key={`${leaf.field} ${op === 'in'}`}
          field={field}
          many={op === 'in'}
          value={leaf.value}
          onChange={(value) => onChange({ field: leaf.field, op, ...(value !== undefined && { value }) })}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: space.s2, padding: space.s3, borderWidth: 1, borderRadius: radius.sm },
  top: { alignItems: 'flex-end' },
  field: { flex: 1 },
});
