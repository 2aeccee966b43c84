import { StyleSheet, View } from 'react-native';
import { Button, Toggle } from '@/core/controls';
import { Row } from '@/core/layout';
import { DROPS_CHANGES, useCloseGuard } from '@/core/navigation';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { ListHolder } from '../CustomerLine';

interface HolderRowProps {
  holder: ListHolder;
  isDoctor: boolean;
  /** Whether the doctor is a target; left out where that can't be changed. */
  target?: { value: boolean; onChange: (on: boolean) => void };
  /** Something else in the form would be lost with the removal, which closes it. */
  isChanged: boolean;
  busy: boolean;
  onRemove: () => void;
}

/** A rep who has the customer on the list. */
export function HolderRow({ holder, isDoctor, target, isChanged, busy, onRemove }: HolderRowProps) {
  const { c } = useTheme();
  const remove = useCloseGuard(isChanged, DROPS_CHANGES, onRemove);
  return (
    <View style={[styles.holder, { borderBottomColor: c.line2 }]}>
      <Row>
        <View style={styles.texts}>
          <T>{[holder.name, holder.line].filter(Boolean).join(' · ')}</T>
          {!holder.active && (
            <T v="small" color={c.amber}>
              غیرفعال
            </T>
          )}
          {isDoctor && !target && holder.target && <Badge tone="blue" label="هدف" />}
        </View>
        {holder.can_remove && (
          <Button small icon="playlist-remove" title="برداشتن" busy={busy} onPress={remove} />
        )}
      </Row>
      {target && <Toggle label="هدف" value={target.value} onChange={target.onChange} />}
    </View>
  );
}

const styles = StyleSheet.create({
  holder: { paddingVertical: space.s2, borderBottomWidth: 1 },
  texts: { flex: 1 },
});
