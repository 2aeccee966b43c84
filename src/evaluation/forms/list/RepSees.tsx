import { StyleSheet, View } from 'react-native';
import { api } from '@/core/client';
import { Toggle } from '@/core/controls';
import { useFailToast } from '@/core/done';
import { Card, Row } from '@/core/layout';
import { useAction } from '@/core/reads';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { useToast } from '@/core/toast';
import { PATHS } from '../paths';

interface RepSeesProps {
  on: boolean;
  isAdmin: boolean;
}

const HINT =
  'خاموش: مدرپ امتیاز و نکات ارزیابی را نمی‌بیند و آن را تأیید نمی‌کند؛ فقط از تأیید دابل ویزیت باخبر می‌شود.';

/** Whether reps see the scores of their own evaluations. */
export function RepSees({ on, isAdmin }: RepSeesProps) {
  const toast = useToast();
  const fail = useFailToast();
  const change = useAction(
    (wanted: boolean) => api.put<{ message: string }>('/admin/settings/coaching', { on: wanted }),
    // in order, so that the last tap counts
    {
      invalidate: PATHS,
      untilRead: true,
      queue: 'coaching',
      onSuccess: ({ message }) => toast(message),
    },
  );
  if (isAdmin)
    return (
      <Card>
        <Toggle
          label="مدرپ امتیاز ارزیابی خود را ببیند"
          hint={HINT}
          value={(change.isPending ? change.variables : undefined) ?? on}
          onChange={(wanted) => change.mutate(wanted, { onError: fail })}
        />
      </Card>
    );
  return (
    <Card>
      <Row>
        <View style={styles.text}>
          <T>مدرپ امتیاز ارزیابی خود را می‌بیند</T>
          <T v="xs" muted>
            {HINT}
          </T>
        </View>
        <Badge tone={on ? 'green' : 'neutral'} label={on ? 'روشن' : 'خاموش'} />
      </Row>
    </Card>
  );
}

const styles = StyleSheet.create({ text: { flex: 1 } });
