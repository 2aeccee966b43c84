import { StyleSheet, useWindowDimensions } from 'react-native';
import { space } from '@/core/theme';

/** Above that, a card with a frame looks calmer than a stripe across the window. */
const PHONE = 600;

/** For a card that needs all the room there is: on a phone it goes to the screen's edges, without a frame at its sides. */
export const useToEdges = () => useWindowDimensions().width < PHONE && styles.toEdges;

const styles = StyleSheet.create({
  toEdges: { marginHorizontal: -space.s4, borderStartWidth: 0, borderEndWidth: 0, borderRadius: 0 },
});
