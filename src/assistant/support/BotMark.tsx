import { View } from 'react-native';
import { Icon } from '@/core/text';
import { useTheme } from '@/core/theme';

export function BotMark({ size = 30 }: { size?: number }) {
  const { c } = useTheme();
  return (
    <View
      style={{
        width: size,
        height: size,
        borderRadius: size / 2,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: c.tealSoft,
      }}
    >
      <Icon name="lifebuoy" size={Math.round(0.58 * size)} color={c.teal} />
    </View>
  );
}
