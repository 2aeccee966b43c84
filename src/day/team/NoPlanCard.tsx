import { StyleSheet } from 'react-native';
import { api } from '@/core/client';
import { Button } from '@/core/controls';
import { fa, jdate, num } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { useConfirm } from '@/core/prompts';
import { useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { T } from '@/core/text';
import { useToast } from '@/core/toast';
import type { TeamCalendarRep } from './TeamCalendar';

interface NoPlanCardProps {
  /** The next working day. */
  day: string;
  /** Those who have nothing planned for it. */
  reps: readonly TeamCalendarRep[];
  /** Of how many. */
  of: number;
}

export function NoPlanCard({ day, reps, of }: NoPlanCardProps) {
  const toast = useToast();
  const confirm = useConfirm();
  const remind = useAction(() => api.post<{ message: string }>('/admin/calendar/remind', {}), {
    onSuccess: ({ message }) => toast(message, 'green'),
  });
  const ask = async () => {
    const text = `به ${fa(reps.length)} مدرپ که برای ${jdate(day, true)} برنامه ندارند، اعلان یادآوری با نام شما فرستاده می‌شود.`;
    if (await confirm('یادآوری به مدرپ‌ها', text, 'ارسال یادآوری', 'primary'))
      remind.mutate(undefined, {
        // nothing on this page would tell
        onError: (error, _, mayBeMade) =>
          toast(`${errorText(error)}${mayBeMade ? ' شاید یادآوری با این حال رسیده باشد.' : ''}`, 'red'),
      });
  };
  return (
    <Card tone={reps.length > 0 ? 'warn' : undefined}>
      <T v="small" muted>{`بدون برنامه برای ${jdate(day, true)}`}</T>
      <Row style={styles.figures}>
        <T v="num">{num(reps.length)}</T>
        <T muted>{`از ${num(of)} مدرپ`}</T>
      </Row>
      {reps.length > 0 && (
        <>
          <Row wrap>
            {reps.map(({ id, name }) => (
              <Button key={id} small title={name} onPress={() => openPage(`/calendar?rep=${id}&d=${day}`)} />
            ))}
          </Row>
          <Button
            kind="primary"
            icon="bell-ring-outline"
            title="یادآوری به مدرپ‌ها"
            busy={remind.isPending}
            onPress={ask}
          />
        </>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({ figures: { alignItems: 'baseline' } });
