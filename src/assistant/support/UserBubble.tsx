import { StyleSheet, View } from 'react-native';
import { beginsLatin, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';

interface UserBubbleProps {
  text: string;
  /** It wasn't sent. */
  failed?: boolean;
}

export function UserBubble({ text, failed = false }: UserBubbleProps) {
  const { c } = useTheme();
  return (
    <View style={[styles.bubble, { backgroundColor: c.blue }, failed && styles.failed]}>
      <T selectable color={c.onBlue} exact={beginsLatin(text)}>
        {text}
      </T>
    </View>
  );
}

const styles = StyleSheet.create({
  bubble: {
    alignSelf: 'flex-start',
    maxWidth: '86%',
    paddingVertical: space.s2,
    paddingHorizontal: space.s3,
    borderRadius: radius.lg,
    borderTopStartRadius: 4,
  },
  failed: { opacity: 0.6 },
});
