import { Tabs } from 'expo-router/js-tabs';
import { StyleSheet, View } from 'react-native';
import { tab, useTabOptions } from '@/core/layout';
import { ModeMark } from '@/shell/mode/ModeMark';
import { Bell } from './Bell';

const styles = StyleSheet.create({ end: { flexDirection: 'row', alignItems: 'center' } });

// the header calls this; it is no component
const headerRight = () => (
  <View style={styles.end}>
    <ModeMark />
    <Bell />
  </View>
);

export function RepTabs() {
  return (
    <Tabs screenOptions={{ ...useTabOptions(), headerRight }}>
      <Tabs.Screen name="index" options={tab('امروز', 'home-outline')} />
      <Tabs.Screen name="customers" options={tab('مشتریان', 'account-group-outline')} />
      <Tabs.Screen name="new" options={tab('ثبت ویزیت', 'plus-circle-outline')} />
      <Tabs.Screen name="calendar" options={tab('تقویم', 'calendar-month-outline')} />
      <Tabs.Screen name="more" options={tab('بیشتر', 'menu')} />
    </Tabs>
  );
}
