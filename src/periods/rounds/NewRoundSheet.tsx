import { useState } from 'react';
import { api } from '@/core/client';
import { Button, Field } from '@/core/controls';
import { JalaliDateField } from '@/core/dates';
import { type DoneReply, useSafeRetry, useSheetSave } from '@/core/done';
import { isoDay } from '@/core/format';
import { DROPS_CHANGES, useCloseGuard } from '@/core/navigation';
import { Sheet, useOpening } from '@/core/sheets';
import { FailureBanner, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { LineSelect } from '@/periods/forms';
import type { GradingRounds, RoundBody } from './GradingRound';
import { ROUND_PATHS } from './paths';
import { isBackwards, isComplete } from './roundRules';

interface NewRoundSheetProps {
  open: boolean;
  onClose: () => void;
  lines: readonly string[];
  /** A round for all lines may be opened. */
  everyLine: boolean;
}

export function NewRoundSheet(props: NewRoundSheetProps) {
  const { count } = useOpening(props.open);
  return count > 0 && <RoundFormSheet key={count} {...props} />;
}

function RoundFormSheet({ open, onClose, lines, everyLine }: NewRoundSheetProps) {
  const { c } = useTheme();
  const [begun] = useState<RoundBody>(() => ({
    title: '',
    start: isoDay(),
    end: '',
    line: !everyLine && lines.length === 1 ? (lines[0] ?? '') : '',
  }));
  const [form, setForm] = useState(begun);
  const set = (part: Partial<RoundBody>) => setForm((now) => ({ ...now, ...part }));

  const post = useSafeRetry((body: RoundBody) => api.post<DoneReply>('/admin/grading/rounds', body), {
    where: 'فهرست دوره‌ها',
    path: '/admin/grading',
    count: ({ rounds }: GradingRounds, { title, start, end }) =>
      rounds.filter((one) => one.title === title && one.start === start && one.end === end).length,
  });
  const save = useSheetSave({
    change: post,
    invalidate: ROUND_PATHS,
    nameOf: ({ title }) => `دوره «${title}»`,
    open,
    onClose,
  });
  const isChanged = JSON.stringify(form) !== JSON.stringify(begun);
  const close = useCloseGuard(isChanged, DROPS_CHANGES, onClose, save.isPending);

  return (
    <Sheet
      open={open}
      onClose={close}
      title="دوره گریدینگ جدید"
      footer={
        <Button
          kind="primary"
          title="ثبت دوره"
          busy={save.isPending}
          disabled={!isComplete(form, everyLine)}
          onPress={() => save.send({ ...form, title: form.title.trim() })}
        />
      }
    >
      <FailureBanner text={save.failure} />
      <Stale on={save.isPending} gap={space.s3}>
        <Field
          label="عنوان"
          placeholder="مثلاً گریدینگ پاییز ۱۴۰۵"
          maxLength={80}
          value={form.title}
          onChangeText={(title) => set({ title })}
        />
        <JalaliDateField
          label="شروع"
          quick={[0, 1, 7]}
          value={form.start}
          onChange={(start) => set({ start })}
        />
        <JalaliDateField
          label="پایان"
          quick={[7, 14, 30]}
          value={form.end}
          onChange={(end) => set({ end })}
        />
        {isBackwards(form) && (
          <T v="small" color={c.red}>
            پایان دوره نمی‌تواند پیش از شروع باشد.
          </T>
        )}
        <LineSelect
          value={form.line}
          lines={lines}
          everyLine={everyLine}
          onChange={(line) => set({ line })}
        />
        {!everyLine && (
          <T v="small" muted>
            مدیر برای لاین‌های خود دوره باز می‌کند؛ دوره همه لاین‌ها با واحد برنامه‌ریزی است.
          </T>
        )}
        <T v="small" muted>
          دوره‌ای که از امروز (یا پیش‌تر) شروع شود، همان لحظه به مدرپ‌های آن واحد اعلان می‌شود.
        </T>
      </Stale>
    </Sheet>
  );
}
