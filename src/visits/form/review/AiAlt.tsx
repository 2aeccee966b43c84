import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { Row } from '@/core/layout';
import { Banner } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import type { AltField } from '@/visits/state';
import type { ReviewHandle } from './ReviewHandle';

interface AiAltProps extends Pick<ReviewHandle, 'dispatch'> {
  field: AltField;
  /** Nothing to offer without it. */
  text: string | undefined;
}

/** What a later analysis would write in place of the rep's own words. */
export function AiAlt({ field, text, dispatch }: AiAltProps) {
  if (!text) return null;
  const answer = (use: boolean) => dispatch({ type: 'aiAlt', key: field, use });
  return (
    <Banner icon="creation">
      <View style={styles.body}>
        <T v="small">{`پیشنهاد تازه هوش مصنوعی: ${text.replaceAll('\n', '؛ ')}`}</T>
        <Row wrap>
          <Button small title="جایگزین شود" onPress={() => answer(true)} />
          <Button small kind="ghost" title="همان نوشته من بماند" onPress={() => answer(false)} />
        </Row>
      </View>
    </Banner>
  );
}

const styles = StyleSheet.create({ body: { flex: 1, gap: space.s2 } });
