import * as library from 'expo-notifications';
import type { Notifications } from './types';

export const notifications: Notifications = {
  async showWhileOpen() {
    library.setNotificationHandler({
      handleNotification: async () => ({
        shouldShowBanner: true,
        shouldShowList: true,
        shouldPlaySound: false,
        shouldSetBadge: false,
      }),
    });
  },
  async setChannel(id, name) {
    await library.setNotificationChannelAsync(id, { name, importance: library.AndroidImportance.DEFAULT });
  },
  permission: () => library.getPermissionsAsync(),
  askPermission: () => library.requestPermissionsAsync(),
  async schedule({ id, title, body, data, channel, weekday, hour, minute }) {
    await library.scheduleNotificationAsync({
      identifier: id,
      content: { title, body, data },
      trigger: {
        type: library.SchedulableTriggerInputTypes.WEEKLY,
        channelId: channel,
        weekday,
        hour,
        minute,
      },
    });
  },
  async scheduledIds() {
    const scheduled = await library.getAllScheduledNotificationsAsync();
    return scheduled.map((notice) => notice.identifier);
  },
  cancel: (id) => library.cancelScheduledNotificationAsync(id),

  onTap(tapped) {
    const take = ({ actionIdentifier, notification }: library.NotificationResponse) => {
      library.clearLastNotificationResponse(); // it would be told again to whoever listens next
      if (actionIdentifier === library.DEFAULT_ACTION_IDENTIFIER)
        tapped(notification.request.content.data ?? {});
    };
    // the tap that started the app came before anyone could listen
    const first = library.getLastNotificationResponse();
    if (first) take(first);
    const listener = library.addNotificationResponseReceivedListener(take);
    return () => listener.remove();
  },
};
