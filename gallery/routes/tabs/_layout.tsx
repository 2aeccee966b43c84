import { Tabs } from 'expo-router/js-tabs';
import { tab, useTabOptions } from '@/core/layout';

export default function TabsLayout() {
  return (
    <Tabs screenOptions={useTabOptions()}>
      <Tabs.Screen
        name="index"
        options={{ ...tab('فهرست بلند', 'account-group-outline'), tabBarBadge: '۲۵۰' }}
      />
      <Tabs.Screen name="form" options={tab('نوار پایین', 'square-edit-outline')} />
      <Tabs.Screen name="chat" options={tab('گفت‌وگو', 'chat-outline')} />
    </Tabs>
  );
}
