import { StyleSheet, View } from 'react-native';
import { Icon, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { useAuth } from '@/services/session';
import { inRepMode } from './inRepMode';

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s1,
    paddingHorizontal: space.s2,
    paddingVertical: 3,
    borderRadius: radius.pill,
  },
});

/** Reminds a manager that he works as a rep now. */
export function ModeMark() {
  const { c } = useTheme();
  const { user } = useAuth();
  if (!inRepMode(user)) return null;
  return (
    <View role="img" aria-label="حالت مدرپ" style={[styles.pill, { backgroundColor: c.blueSoft }]}>
      <Icon name="bag-personal-outline" size={14} color={c.blue} />
      <T v="xs" color={c.blue}>
        حالت مدرپ
      </T>
    </View>
  );
}
