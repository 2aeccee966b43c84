import { api } from '@/core/client';
import { useToday } from '@/core/clock';
import { Button } from '@/core/controls';
import { Dot } from '@/core/data';
import { JalaliDateField } from '@/core/dates';
import { type DoneReply, useCertain } from '@/core/done';
import { jdate } from '@/core/format';
import { KeyValue } from '@/core/kpi';
import { Card, Row } from '@/core/layout';
import { useNewest, useTyped } from '@/core/newest';
import { readNewest, useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { T } from '@/core/text';
import { useToast } from '@/core/toast';
import { useUser } from '@/services/session';
import type { SettingsData } from './SettingsData';

/** Until when late visits need no manager's approval. */
export function LateGrace({ until }: { until: string }) {
  const isAdmin = useUser().role === 'admin';
  const today = useToday();
  const isInForce = until !== '' && until >= today;
  const deadline = `${isInForce ? 'تا' : 'پایان یافته در'} ${jdate(until)} (${jdate(until, true)})`;
  return (
    <Card>
      <Row>
        <Dot tone={isInForce ? 'ok' : 'warn'} />
        <T v="title" role="heading">
          ثبت با تأخیر
        </T>
      </Row>
      <T v="small" muted>
        تا این تاریخ، ویزیتی که با تأخیر ثبت شود علامت «با تأخیر» می‌خورد و علت می‌خواهد، ولی به صف تأیید مدیر
        نمی‌رود. پس از آن، درباره ویزیت دیرهنگام قاعده «ثبت با تأخیر» در «قواعد خودکار» تصمیم می‌گیرد: در بازه
        مجاز خودکار پذیرفته می‌شود و بیرون از آن به صف تأیید می‌رود.
      </T>
      <KeyValue
        k="مهلت"
        v={until ? deadline : 'تعیین نشده؛ ویزیت دیرهنگام را «قواعد خودکار» تصمیم می‌گیرد'}
        last
      />
      {isAdmin ? (
        <NewDeadline until={until} />
      ) : (
        <T v="small" muted>
          تغییر این مهلت با ادمین است.
        </T>
      )}
    </Card>
  );
}

const PATH = '/admin/settings';

const formOf = ({ late_grace_until }: Pick<SettingsData, 'late_grace_until'>) => ({
  day: late_grace_until ?? '',
});

function NewDeadline({ until }: { until: string }) {
  const toast = useToast();
  const stored = formOf({ late_grace_until: until });
  const typed = useTyped(stored);
  const { day } = typed.form;
  const lay = useNewest(stored, { day: (chosen) => (chosen ? `مهلت ${jdate(chosen)}` : 'بدون مهلت') });
  const certain = useCertain<SettingsData>(PATH);
  const save = useAction(
    async () => {
      const wanted = lay(typed.changed, formOf(await readNewest<SettingsData>(PATH)), typed.known);
      return certain({
        change: () => api.put<DoneReply>('/admin/settings/late-grace', wanted),
        isMade: (now) => formOf(now).day === wanted.day,
      });
    },
    {
      invalidate: [PATH],
      untilRead: true,
      onSuccess: ({ message }) => toast(message),
    },
  );
  return (
    <>
      <JalaliDateField
        label="مهلت جدید تا"
        quick={[7, 30, 60]}
        value={day}
        onChange={(next) => typed.set({ day: next })}
      />
      <Row>
        <Button
          kind="primary"
          title="ذخیره"
          busy={save.isPending}
          disabled={!day || !typed.isChanged}
          onPress={() => save.mutate(undefined, { onError: (error) => toast(errorText(error), 'red') })}
        />
      </Row>
    </>
  );
}
