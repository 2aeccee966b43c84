import { useState } from 'react';
import { Keyboard } from 'react-native';
import { api } from '@/core/client';
import { Button, Field, Segmented, toggled } from '@/core/controls';
import { type DoneReply, useSafeRetry } from '@/core/done';
import { fa } from '@/core/format';
import { Card, CardHeader } from '@/core/layout';
import { useLeaveGuard } from '@/core/navigation';
import { useConfirm } from '@/core/prompts';
import { useAction } from '@/core/reads';
import { errorText, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { useToast } from '@/core/toast';
import { useTypedOutlivesApp } from '@/services/away';
import type { BroadcastBody, BroadcastData, Recipient, RepGroup } from './BroadcastData';
import { RepPicks } from './RepPicks';
import { present, wholeBroadcast } from './recipients';

interface MessageCardProps {
  reps: readonly Recipient[];
  groups: readonly RepGroup[];
}

type Mode = 'pick' | 'all';

/** Writes a message to some reps, or to all. */
export function MessageCard({ reps, groups }: MessageCardProps) {
  const { c } = useTheme();
  const toast = useToast();
  const confirm = useConfirm();
  const [mode, setMode] = useState<Mode>('pick');
  const [picked, setPicked] = useState<string[]>([]);
  const [text, setText] = useState('');
  const toggle = (id: string) => setPicked((now) => toggled(now, id));
  const count = mode === 'all' ? reps.length : present(picked, reps).length;
  const isWhole = mode === 'all' || (reps.length > 0 && count === reps.length);
  const message = text.trim();

  const post = useSafeRetry((body: BroadcastBody) => api.post<DoneReply>('/admin/broadcast', body), {
    where: 'تاریخچه پیام‌ها',
    path: '/admin/broadcast',
    count: (answer: BroadcastData, body) =>
      wholeBroadcast(answer).history.filter((one) => one.text === body.text).length,
  });
  const send = useAction(
    async (body: BroadcastBody) => {
      const reply = await post(body);
      // at once: the phone may end the app while the list is still read, and would bring back what has gone out
      if (reply) setText('');
      return reply;
    },
    {
      invalidate: ['/admin/broadcast'],
      refreshWhenUnsure: true,
      onSuccess: (reply) => {
        if (!reply) return;
        toast(reply.message);
        setPicked([]);
        setMode('pick');
      },
    },
  );
  useLeaveGuard(message !== '', 'پیامی که نوشته‌اید هنوز ارسال نشده است و از بین می‌رود.', {
    saving: send.isPending,
  });
  useTypedOutlivesApp({
    name: 'team-message',
    isChanged: message !== '',
    typed: () => ({ mode, picked, text, sent: post.open() }),
    putBack(left) {
      setMode(left.mode);
      setPicked(left.picked);
      setText(left.text);
      post.reopen(left.sent);
    },
  });

  const go = async () => {
    Keyboard.dismiss();
    const sure =
      !isWhole ||
      (await confirm(
        'ارسال به همه تیم',
        `پیام برای همه ${fa(reps.length)} مدرپ تیم ارسال می‌شود.`,
        'ارسال به همه',
      ));
    if (sure) send.mutate({ text: message, reps: mode === 'all' ? [] : picked, all: mode === 'all' });
  };

  return (
    <Card>
      <CardHeader title="پیام به مدرپ‌ها" />
      <Stale on={send.isPending} gap={space.s3}>
        <T v="label">گیرندگان</T>
        <Segmented
          value={mode}
          onChange={setMode}
          options={[
            { id: 'pick', label: 'انتخاب مدرپ‌ها' },
            { id: 'all', label: `همه تیم (${fa(reps.length)} مدرپ)` },
          ]}
        />
        {mode === 'all' ? (
          <T v="small" muted>
            {`پیام برای همه ${fa(reps.length)} مدرپ تیم ارسال می‌شود؛ پیش از ارسال تأیید می‌خواهد.`}
          </T>
        ) : (
          <RepPicks reps={reps} groups={groups} picked={picked} onChange={setPicked} onToggle={toggle} />
        )}
        <Field
          label="متن پیام"
          multiline
          maxLength={2000}
          placeholder="مثلاً: پیام جدید Vextoral 9 درباره پوشش بیمه تکمیلی اضافه شد؛ لطفاً در ویزیت‌های این هفته ارائه شود."
          value={text}
          onChangeText={setText}
        />
      </Stale>
      {send.isError && (
        <T v="small" color={c.red}>
          {errorText(send.error)}
        </T>
      )}
      <Button
        kind="primary"
        icon="send"
        title={sendTitle(count, isWhole)}
        busy={send.isPending}
        disabled={!message || count === 0}
        onPress={go}
      />
      <T v="small" muted>
        {hintFor(count, message)}
      </T>
    </Card>
  );
}

function sendTitle(count: number, isWhole: boolean): string {
  if (count === 0) return 'ارسال';
  return isWhole ? `ارسال به همه تیم (${fa(count)})` : `ارسال به ${fa(count)} مدرپ`;
}

function hintFor(count: number, message: string): string {
  if (count === 0) return 'مدرپ‌ها را انتخاب کنید یا «همه تیم» را بزنید.';
  if (!message) return 'متن پیام را بنویسید تا دکمه ارسال فعال شود.';
  return 'پیام در اعلان‌های اپ همه گیرندگان دیده می‌شود.';
}
