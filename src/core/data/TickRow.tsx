import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Press } from '@/core/press';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';

interface TickRowProps<Id> {
  id: Id;
  title: string;
  /** After the title, in grey. */
  sub?: string | null;
  meta?: string | null;
  on: boolean;
  /** It can't be chosen, because it has been already. */
  fixed?: boolean;
  onToggle: (id: Id) => void;
}

function Row<Id extends string | number>(props: TickRowProps<Id>) {
  const { id, title, sub, meta, on, fixed = false, onToggle } = props;
  const { c } = useTheme();
  return (
    <Press
      role="checkbox"
      aria-checked={on || fixed}
      aria-disabled={fixed}
      disabled={fixed}
      action={`${id} ${on}`}
      onPress={() => onToggle(id)}
      style={({ pressed }) => [styles.row, { borderColor: c.line2 }, pressed && styles.pressed]}
    >
      <Icon
        name={on || fixed ? 'checkbox-marked' : 'checkbox-blank-outline'}
        size={22}
        color={on && !fixed ? c.blue : c.muted}
      />
      <View style={styles.texts}>
        <T>
          {title}
          {sub ? <T v="small" muted>{`  ·  ${sub}`}</T> : null}
        </T>
        {meta ? (
          <T v="small" muted>
            {meta}
          </T>
        ) : null}
      </View>
    </Press>
  );
}

/** One of many things to choose from. A tick draws only its own row again, if `onToggle` stays the same. */
export const TickRow = memo(Row) as typeof Row;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s3,
    minHeight: space.tap,
    paddingVertical: space.s2,
    borderBottomWidth: 1,
  },
  texts: { flex: 1 },
  pressed: { opacity: 0.6 },
});
