import { StyleSheet, View } from 'react-native';
import { Card } from '@/core/layout';
import { space } from '@/core/theme';
import { Fold, type FoldProps } from './Fold';

/** A card that holds nothing but a fold, and is as low as that while it is closed. */
export function FoldCard({ children, ...fold }: FoldProps) {
  return (
    <Card style={styles.card}>
      <Fold {...fold}>
        <View style={styles.body}>{children}</View>
      </Fold>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { paddingVertical: space.s2 },
  body: { gap: space.s2, paddingBottom: space.s2 },
});
