import { useState } from 'react';
import { View } from 'react-native';
import { api } from '@/core/client';
import { Button, Field } from '@/core/controls';
import { useFailToast } from '@/core/done';
import { fa, hm } from '@/core/format';
import { Card, CardHeader } from '@/core/layout';
import { rows, useAction } from '@/core/reads';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { useToast } from '@/core/toast';
import { Unmoved } from '../Unmoved';
import { dayEnds } from './dayEnds';
import type { DayWithMade } from './dayWithMade';

interface DayEndProps {
  day: DayWithMade;
  /** "HH:MM" */
  now: string;
}

/** The day in short, for the manager. */
export function DayEnd({ day, now }: DayEndProps) {
  const [note, setNote] = useState('');
  // a visit that a manager adds now doesn't take away what the rep is typing
  if (!dayEnds(day, now) && (!note || day.sent)) return null;
  return (
    <Unmoved about="day">
      <Summary day={day} note={note} setNote={setNote} />
    </Unmoved>
  );
}

interface SummaryProps {
  day: DayWithMade;
  note: string;
  setNote: (note: string) => void;
}

function Summary({ day, note, setNote }: SummaryProps) {
  const { c } = useTheme();
  const toast = useToast();
  const onError = useFailToast();
  const { planned, done, visits, sent, waiting, refused } = day;
  const open = rows(day.open);
  const hasOpen = planned > 0 && open.length > 0;
  // busy until the home tells that it was sent: a second one would go to the manager too
  const send = useAction(
    (text: string) => api.post<{ message: string }>('/rep/day-summary', { note: text }),
    {
      invalidate: ['/rep/home'],
      untilRead: true,
      onSuccess({ message }) {
        toast(message, 'green');
        setNote('');
      },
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
      {refused.length > 0 && (
        <T v="small" color={c.red}>
          {`ارسال نشد و در خلاصه نمی‌آید: ${refused.join('، ')}`}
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
            placeholder={open.length > 0 ? 'علت انجام نشدن (اختیاری)' : 'توضیح برای مدیر (اختیاری)'}
          />
          {waiting > 0 && (
            <T v="small" color={c.amber}>
              {`${fa(waiting)} ویزیت امروز هنوز در راه است؛ وقتی رسید، خلاصه را بفرستید تا مدیر روز را کامل ببیند.`}
            </T>
          )}
          <Button
            kind="primary"
            icon="send"
            title="ارسال خلاصه روز برای مدیر"
            busy={send.isPending}
            disabled={waiting > 0}
            onPress={() => send.mutate(note.trim(), { onError })}
          />
        </>
      )}
    </Card>
  );
}
