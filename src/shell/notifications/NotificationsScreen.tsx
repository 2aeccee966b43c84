import { View } from 'react-native';
import { api } from '@/core/client';
import { Button } from '@/core/controls';
import { Card, CardHeader, Screen } from '@/core/layout';
import { figure, useAction, useApi } from '@/core/reads';
import { Empty, QueryView } from '@/core/status';
import { useAuth } from '@/services/session';
import { NotificationRow } from './NotificationRow';
import type { MarkRead, Notification, Notifications } from './types';

export function NotificationsScreen() {
  const { openLink } = useAuth();
  const notifications = useApi<Notifications>('/notifications');
  const mark = useAction((what: MarkRead) => api.post('/notifications/read', what), {
    invalidate: ['/notifications', '/me'],
  });

  const open = ({ id, read_at, link }: Notification) => {
    if (!read_at) mark.mutate({ ids: [id] });
    if (link) openLink(link);
  };

  return (
    <Screen refreshing={notifications.isRefetching} onRefresh={notifications.refetch}>
      <QueryView q={notifications}>
        {({ rows, unread }) => (
          <Card>
            <CardHeader
              title="آخرین اعلان‌ها"
              n={figure(unread) || null}
              end={
                !!figure(unread) && (
                  <Button
                    small
                    kind="ghost"
                    title="همه خوانده شد"
                    icon="check-all"
                    busy={mark.isPending}
                    onPress={() => mark.mutate({ ids: null })}
                  />
                )
              }
            />
            {rows?.length ? (
              <View>
                {rows.map((row) => (
                  <NotificationRow key={row.id} row={row} open={() => open(row)} last={row === rows.at(-1)} />
                ))}
              </View>
            ) : (
              <Empty icon="bell-outline" text="اعلانی نیست." />
            )}
          </Card>
        )}
      </QueryView>
    </Screen>
  );
}
