import { StyleSheet, View } from 'react-native';
import { IconButton, Segmented } from '@/core/controls';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { NAMED } from '@/records/fields';
import { customerName } from '@/records/fields/inputs';
import { ATT_MARKS, MARK_FA } from '../attendees';
import type { Attendee } from '../types';

interface PersonRowProps {
  row: Attendee;
  /** After the event: what became of them. */
  onMark?: (mark: Attendee['mark']) => void;
  onRemove?: () => void;
}

/** Who came uninvited can't have stayed away. */
const marksOf = ({ cat }: Attendee) =>
  ATT_MARKS.filter((mark) => cat === 'invited' || mark !== 'absent').map((id) => ({
    id,
    label: MARK_FA[id],
  }));

export function PersonRow({ row, onMark, onRemove }: PersonRowProps) {
  const { c } = useTheme();
  const name = customerName(row);
  const sub = row.sub || (row.id.startsWith(NAMED) && 'با نام');
  return (
    <View role="group" aria-label={name} style={[styles.row, { borderColor: c.line2 }]}>
      <View style={styles.head}>
        <View style={styles.text}>
          <T>{name}</T>
          {sub ? (
            <T v="xs" muted>
              {sub}
            </T>
          ) : null}
        </View>
        {onRemove && <IconButton small icon="close" label={`برداشتن ${name}`} onPress={onRemove} />}
      </View>
      {onMark && <Segmented value={row.mark} options={marksOf(row)} onChange={onMark} />}
      {onMark && row.cat === 'invited' && !row.mark && (
        <T v="xs" color={c.amber}>
          حضور را مشخص کنید.
        </T>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: space.s2, paddingBottom: space.s2, borderBottomWidth: 1 },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.s2 },
  text: { flex: 1 },
});
