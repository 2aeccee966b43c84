import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { fa, num } from '@/core/format';
import { Row } from '@/core/layout';
import { Press } from '@/core/press';
import { Badge } from '@/core/status';
import { Icon, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { type FieldDef, fieldLabel } from '@/records/definitions';
import { KIND_ICON } from '../parts';

interface FieldRowProps {
  f: FieldDef;
  /** Its place among the fields that are asked; none for a retired one. */
  pos?: number;
  last: boolean;
  facts: string;
  shownIf: string;
  requiredIf: string;
  /** What keeps the type from being saved because of it. */
  issue: string | undefined;
  isNew: boolean;
  isChanged: boolean;
  /** In how many records it is filled. */
  used: number;
  /** None for a reader. */
  onOpen: ((field: FieldDef) => void) | undefined;
}

/** One field of a form. It is drawn anew only when something of it changes, not with each letter of the page. */
export const FieldRow = memo(function FieldRow(props: FieldRowProps) {
  const { f, pos, last, facts, shownIf, requiredIf, issue, isNew, isChanged, used, onOpen } = props;
  const { c } = useTheme();
  return (
    <Press
      role="button"
      aria-label={`ویرایش «${fieldLabel(f)}»`}
      disabled={!onOpen}
      onPress={() => onOpen?.(f)}
      style={({ pressed }) => [
        styles.row,
        !last && { borderBottomWidth: 1, borderBottomColor: c.line2 },
        isChanged && [styles.changed, { backgroundColor: c.amberSoft }],
        pressed && styles.pressed,
      ]}
    >
      {pos !== undefined && (
        <T v="small" muted style={styles.pos}>
          {fa(pos + 1)}
        </T>
      )}
      <Icon name={KIND_ICON[f.kind] ?? 'help-circle-outline'} color={f.retired ? c.muted : c.blue} />
      <View style={styles.texts}>
        <T muted={!f.label}>
          {f.label || 'بی‌نام'}
          {f.required && f.kind !== 'note' && <T color={c.red}>{' *'}</T>}
        </T>
        <T v="xs" muted>
          {facts}
        </T>
        {[shownIf, requiredIf].filter(Boolean).map((text) => (
          <T key={text} v="xs" muted numberOfLines={2}>
            {text}
          </T>
        ))}
        <Row wrap gap={space.s1}>
          {f.fixed && <Badge tone="violet" label="ثابت" />}
          {isNew && <Badge tone="amber" label="تازه" />}
          <T v="xs" muted ltr>
            {f.key}
          </T>
          {used > 0 && <T v="xs" muted>{`در ${num(used)} رکورد`}</T>}
        </Row>
        {issue && (
          <T v="xs" color={c.amber}>
            {issue}
          </T>
        )}
      </View>
    </Press>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s2,
    minHeight: 56,
    paddingVertical: space.s2,
  },
  changed: { borderRadius: radius.sm, paddingHorizontal: space.s2, marginHorizontal: -space.s2 },
  pressed: { opacity: 0.6 },
  pos: { minWidth: 18 },
  texts: { flex: 1 },
});
