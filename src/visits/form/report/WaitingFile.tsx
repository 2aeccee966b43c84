import { StyleSheet } from 'react-native';
import { Button } from '@/core/controls';
import { Row } from '@/core/layout';
import { Icon, T } from '@/core/text';
import { useTheme } from '@/core/theme';

interface WaitingFileProps {
  text: string;
  /** Sends it now. */
  send: () => unknown;
}

/** A file that is on the phone alone. */
export function WaitingFile({ text, send }: WaitingFileProps) {
  const { c } = useTheme();
  return (
    <Row style={styles.row}>
      <Icon name="cellphone" size={18} color={c.amber} />
      <T v="small" numberOfLines={2} color={c.amber} style={styles.text}>
        {text}
      </T>
      <Button small kind="ghost" icon="upload" title="ارسال" onPress={send} />
    </Row>
  );
}

const styles = StyleSheet.create({ row: { flexShrink: 1 }, text: { flexShrink: 1 } });
