import { StyleSheet, View } from 'react-native';
import { Button, type ButtonProps } from '@/core/controls';
import { T } from '@/core/text';
import { space } from '@/core/theme';

export interface SendFooterProps extends Pick<ButtonProps, 'title' | 'busy' | 'disabled' | 'onPress'> {
  /** What keeps the form back, or what was wrong with it. */
  note: string | undefined;
}

/** The button that sends a form, under the first thing that is missing in it. */
export function SendFooter({ note, ...button }: SendFooterProps) {
  return (
    <View style={styles.column}>
      {note ? (
        <T v="small" muted center aria-live="polite">
          {note}
        </T>
      ) : null}
      <Button kind="primary" {...button} />
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: space.s2 } });
