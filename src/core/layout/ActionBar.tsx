import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Row } from './Row';

interface ActionBarProps {
  /** How the work stands. */
  state: ReactNode;
  /** Buttons, the last of which may grow. */
  children: ReactNode;
}

/** A footer with words and buttons. The buttons go below where there is no room for the words beside them. */
export const ActionBar = ({ state, children }: ActionBarProps) => (
  <Row wrap>
    <View style={styles.state}>{state}</View>
    <Row style={styles.buttons}>{children}</Row>
  </Row>
);

const styles = StyleSheet.create({
  state: { flexGrow: 1, flexShrink: 1, flexBasis: 120 },
  buttons: { flexGrow: 1, maxWidth: '100%' },
});
