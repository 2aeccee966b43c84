import { Tabs } from 'expo-router/js-tabs';
import { fa } from '@/core/format';
import { tab, useTabOptions } from '@/core/layout';
import { useMe } from '@/core/reads';
import { Bell } from './Bell';

export function AdminTabs() {
  const waiting = useMe().data?.pending_n ?? 0;
  return (
    <Tabs screenOptions={{ ...useTabOptions(), headerRight: () => <Bell /> }}>
      <Tabs.Screen name="index" options={tab('تیم', 'view-dashboard-outline')} />
      <Tabs.Screen
        name="approvals"
        options={{
          ...tab('صف تأیید', 'check-decagram-outline'),
          tabBarBadge: waiting > 0 ? fa(waiting) : undefined,
        }}
      />
      <Tabs.Screen name="calendar" options={tab('برنامه تیم', 'calendar-month-outline')} />
      <Tabs.Screen name="customers" options={tab('مشتریان', 'account-group-outline')} />
      <Tabs.Screen name="more" options={tab('بیشتر', 'menu')} />
    </Tabs>
  );
}
