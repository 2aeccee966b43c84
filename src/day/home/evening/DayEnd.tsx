import { useState } from 'react';
import { View } from 'react-native';
import { api } from '@/core/client';
import { useClock } from '@/core/clock';
import { Button, Field } from '@/core/controls';
import { useFailToast } from '@/core/done';
import { fa, hm } from '@/core/format';
import { Card, CardHeader } from '@/core/layout';
import { rows, useAction } from '@/core/reads';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { useToast } from '@/core/toast';
import type { HomeDay } from '../RepHome';
import { dayEnds } from './dayEnds';

/** The day in short, for the manager. */
export function DayEnd({ day }: { day: HomeDay }) {
  const { now } = useClock();
  return dayEnds(day, now) ? <Summary day={day} /> : null;
}

function Summary({ day }: { day: HomeDay }) {
  const { c } = useTheme();
  const toast = useToast();
  const onError = useFailToast();
  const [note, setNote] = useState('');
  const { planned, done, visits, sent } = day;
  const open = rows(day.open);
  const hasOpen = planned > 0 && open.length > 0;
  // busy until the home tells that it was sent: a second one would go to the manager too
  const send = useAction(
    (text: string) => api.post<{ message: string }>('/rep/day-summary', { note: text }),
    {
      invalidate: ['/rep/home'],
      untilRead: true,
      onSuccess: ({ message }) => toast(message, 'green'),
    },
  );
  const counted = `ویزیت ثبت‌شده امروز: ${fa(visits)}`;
  return (
    <Card>
      <CardHeader
        title="پایان روز"
        end={
          sent && (
            <T v="small" color={c.green}>
              برای مدیر ارسال شد ✓
            </T>
          )
        }
      />
      <T>
        {planned > 0
          ? `ویزیت برنامه: ${fa(done)} از ${fa(planned)} | ${counted}`
          : `برای امروز برنامه‌ای ثبت نشده بود | ${counted}`}
      </T>
      {hasOpen && (
        <View>
          <T v="label" color={c.amber}>
            انجام‌نشده
          </T>
          {open.map(({ id, time, label }) => (
            <T key={id} v="small">{`• ${time ? `${hm(time)} ` : ''}${label}`}</T>
          ))}
        </View>
      )}
      {planned > 0 && !hasOpen && (
        <T v="small" color={c.green}>
          همه ویزیت‌های برنامه امروز انجام شد.
        </T>
      )}
      {!sent && (
        <>
          <Field
            value={note}
            onChangeText={setNote}
            maxLength={500}
            multiline
            // what is typed from here on would go with the field
            editable={!send.isPending}
            placeholder={hasOpen ? 'علت انجام نشدن (اختیاری)' : 'توضیح برای مدیر (اختیاری)'}
          />
          <Button
            kind="primary"
            icon="send"
            title="ارسال خلاصه روز برای مدیر"
            busy={send.isPending}
            onPress={() => send.mutate(note.trim(), { onError })}
          />
        </>
      )}
    </Card>
  );
}
