import { useState } from 'react';
import { api } from '@/core/client';
import { useToday } from '@/core/clock';
import { Button } from '@/core/controls';
import { Dot } from '@/core/data';
import { JalaliDateField } from '@/core/dates';
import type { DoneReply } from '@/core/done';
import { jdate } from '@/core/format';
import { KeyValue } from '@/core/kpi';
import { Card, Row } from '@/core/layout';
import { useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { T } from '@/core/text';
import { useToast } from '@/core/toast';
import { useUser } from '@/services/session';
import { madeAnyway } from '../madeAnyway';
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

function NewDeadline({ until }: { until: string }) {
  const toast = useToast();
  const [day, setDay] = useState(until);
  const save = useAction(
    (wanted: string) =>
      madeAnyway(
        api.put<DoneReply>('/admin/settings/late-grace', { day: wanted }),
        '/admin/settings',
        ({ late_grace_until }: SettingsData) => late_grace_until === wanted,
      ),
    {
      invalidate: ['/admin/settings'],
      untilRead: true,
      onSuccess: ({ message }) => toast(message),
    },
  );
  return (
    <>
      <JalaliDateField label="مهلت جدید تا" quick={[7, 30, 60]} value={day} onChange={setDay} />
      <Row>
        <Button
          kind="primary"
          title="ذخیره"
          busy={save.isPending}
          disabled={!day || day === until}
          onPress={() => save.mutate(day, { onError: (error) => toast(errorText(error), 'red') })}
        />
      </Row>
    </>
  );
}
