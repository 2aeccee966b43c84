/// <reference types="expo/types/metro-require" />
import { router, useLocalSearchParams } from 'expo-router';
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { Chip, Segmented } from '@/core/controls';
import { Row, Screen } from '@/core/layout';
import { setThemePref, space, useTheme, useThemePref } from '@/core/theme';

/** Every file of the folder is a section, drawn by its default export; "?section=Name" opens one. */
const files = require.context('../sections', false, /\.tsx$/);
const sections = files.keys().map((file: string) => file.slice(2, -4));

export default function Gallery() {
  const { c } = useTheme();
  const pref = useThemePref();
  const { section = sections[0] } = useLocalSearchParams<{ section?: string }>();
  const Section: ComponentType = files(`./${section}.tsx`).default;
  return (
    <View style={styles.page}>
      <View style={[styles.head, { backgroundColor: c.surface, borderBottomColor: c.line }]}>
        <Segmented
          value={pref}
          onChange={setThemePref}
          options={[
            { id: 'system', label: 'دستگاه' },
            { id: 'light', label: 'روشن' },
            { id: 'dark', label: 'تیره' },
          ]}
        />
        <Row wrap>
          {sections.map((name: string) => (
            <Chip
              key={name}
              label={name}
              ltr
              on={name === section}
              onPress={() => router.setParams({ section: name })}
            />
          ))}
        </Row>
      </View>
      <Screen key={section}>
        <Section />
      </Screen>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  head: { padding: space.s3, gap: space.s2, borderBottomWidth: 1 },
});
