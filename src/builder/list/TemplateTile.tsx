import { StyleSheet, View } from 'react-native';
import { Press } from '@/core/press';
import { T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { TypeIcon } from '../parts';
import type { TypeTemplate } from '../TypeCatalogue';

interface TemplateTileProps {
  t: TypeTemplate;
  on: boolean;
  onPress: () => void;
}

export function TemplateTile({ t, on, onPress }: TemplateTileProps) {
  const { c } = useTheme();
  return (
    <Press
      role="radio"
      aria-checked={on}
      aria-label={`${t.name}، ${t.family}`}
      onPress={onPress}
      style={[
        styles.tile,
        on
          ? { borderWidth: 1.5, borderColor: c.blue, backgroundColor: c.blueSoft }
          : { borderWidth: 1, borderColor: c.line, backgroundColor: c.surface },
      ]}
    >
      <TypeIcon icon={t.icon} colour={t.colour} size={36} />
      <View style={styles.texts}>
        <T v="small" bold={on}>
          {t.name}
        </T>
        <T v="xs" muted>
          {t.family}
        </T>
      </View>
    </Press>
  );
}

const styles = StyleSheet.create({
  tile: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s2,
    flexGrow: 1,
    flexBasis: 140,
    minHeight: 72,
    padding: space.s3,
    borderRadius: radius.md,
  },
  texts: { flex: 1 },
});
