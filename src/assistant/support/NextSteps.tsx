import { StyleSheet, View } from 'react-native';
import { Row } from '@/core/layout';
import { Press } from '@/core/press';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { Suggestion } from './Suggestion';

interface NextStepsProps {
  suggested: readonly string[];
  onSend: (text: string) => void;
  onFeedback: () => void;
}

/** Stands under the latest answer. */
export function NextSteps({ suggested, onSend, onFeedback }: NextStepsProps) {
  const { c } = useTheme();
  return (
    <>
      {suggested.length > 0 && (
        <View style={styles.block}>
          <T v="small" muted>
            پرسش‌های بعدی
          </T>
          <Row wrap>
            {suggested.map((text) => (
              <Suggestion key={text} text={text} onPress={() => onSend(text)} />
            ))}
          </Row>
        </View>
      )}
      <Press
        role="button"
        hitSlop={12}
        onPress={onFeedback}
        style={({ pressed }) => [styles.link, pressed && styles.pressed]}
      >
        <T v="small" center color={c.blue}>
          ارسال پیشنهاد یا گزارش مشکل
        </T>
      </Press>
    </>
  );
}

const styles = StyleSheet.create({
  block: { gap: space.s2 },
  link: { alignSelf: 'center' },
  pressed: { opacity: 0.6 },
});
