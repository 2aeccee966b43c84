import { useState } from 'react';
import { api } from '@/core/client';
import { Button, Field, Select } from '@/core/controls';
import { dateKeyboard, parseJalali } from '@/core/dates';
import { type DoneReply, useSafeRetry } from '@/core/done';
import { g2j, partsOf } from '@/core/format';
import { Card } from '@/core/layout';
import { rows, useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { T } from '@/core/text';
import { useToast } from '@/core/toast';
import type { HolidayBody, HolidaysData } from './HolidaysData';
import { HOLIDAY_PATHS } from './paths';

interface AddHolidayProps {
  /** The year on screen. */
  shown: HolidaysData;
}

/** Of the typed date; none for one that only the server can read. */
function yearOf({ date }: HolidayBody): number | undefined {
  const day = parseJalali(date);
  return day ? g2j(...partsOf(day))[0] : undefined;
}

/** A day on which nobody plans. The server reads the date as it was typed. */
export function AddHoliday({ shown }: AddHolidayProps) {
  const isAdmin = !!shown.admin;
  const cities = rows(shown.cities);
  const toast = useToast();
  const [date, setDate] = useState('');
  const [title, setTitle] = useState('');
  const [city, setCity] = useState<string | null>(null);
  const post = useSafeRetry((body: HolidayBody) => api.post<DoneReply>('/admin/holidays', body), {
    where: 'فهرست تعطیلات',
    path: '/admin/holidays',
    query: (body) => ({ year: yearOf(body) }),
    latest: (body) => (yearOf(body) === Number(shown.year) ? shown : undefined),
    count: (answer: HolidaysData, body) =>
      rows(answer.rows).filter(
        ({ day, title: name, city: where }) =>
          day === parseJalali(body.date) && name === body.title && (where || null) === body.city,
      ).length,
  });
  const add = useAction(post, {
    invalidate: HOLIDAY_PATHS,
    refreshWhenUnsure: true,
    onSuccess: (reply, sent) => {
      if (!reply) return;
      toast(reply.message, 'green');
      // what was typed meanwhile stays
      setDate((typed) => (typed.trim() === sent.date ? '' : typed));
      setTitle((typed) => (typed.trim() === sent.title ? '' : typed));
    },
  });
  const body: HolidayBody = { date: date.trim(), title: title.trim(), city: isAdmin ? null : city };
  return (
    <Card>
      <T v="title" role="heading">
        {isAdmin ? 'افزودن تعطیلی شرکت' : 'افزودن تعطیلی محلی تیم شما'}
      </T>
      <Field
        label="روز"
        value={date}
        onChangeText={setDate}
        placeholder="۱۴۰۵/۱۲/۲۵"
        maxLength={10}
        keyboardType={dateKeyboard}
        hint="روز را به تاریخ شمسی بنویسید."
      />
      <Field
        label="عنوان"
        value={title}
        onChangeText={setTitle}
        placeholder={isAdmin ? 'مثلاً تعطیلی اعلام‌شده دولت' : 'مثلاً تعطیلی استان به علت آلودگی هوا'}
        maxLength={100}
      />
      {!isAdmin && cities.length > 0 && (
        <Select
          label="فقط برای مدرپ‌های یک شهر (اختیاری)"
          placeholder="همه تیم"
          allowEmpty="همه تیم"
          value={city}
          chosen={city ?? undefined}
          options={cities.map((name) => ({ value: name, label: name }))}
          onChange={setCity}
        />
      )}
      <Button
        kind="primary"
        icon="plus"
        title="ثبت تعطیلی"
        busy={add.isPending}
        disabled={!body.date || !body.title}
        onPress={() => add.mutate(body, { onError: (error) => toast(errorText(error), 'red') })}
      />
    </Card>
  );
}
