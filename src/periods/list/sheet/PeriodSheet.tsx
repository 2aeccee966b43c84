import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Field } from '@/core/controls';
import { JalaliField } from '@/core/dates';
import { useSheetSave } from '@/core/done';
import { en, fa } from '@/core/format';
import { Row } from '@/core/layout';
import { DROPS_CHANGES, useCloseGuard } from '@/core/navigation';
import { useConfirm } from '@/core/prompts';
import { Sheet, useOpening } from '@/core/sheets';
import { Banner, FailureBanner, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { LineSelect, useAsked } from '@/periods/forms';
import type { Period, PeriodBody } from '@/periods/model';
import { lengthOf, monthsOf } from '../defaultVisits';
import type { PeriodCheck } from '../PeriodsAdmin';
import { PERIOD_PATHS } from '../paths';
import {
  bodyOf,
  changed,
  type MonthlyVisits,
  newDraft,
  type PeriodForm,
  problemOf,
  typedVisits,
  withDefaults,
} from './periodForm';
import { usePeriodSave } from './usePeriodSave';
import { VisitsFields } from './VisitsFields';

interface PeriodSheetProps extends MonthlyVisits {
  open: boolean;
  onClose: () => void;
  /** The period that is being changed; none for a new one. */
  pid?: number;
  initial: Omit<Period, 'id' | 'days'>;
  lines: readonly string[];
  /** A period for all lines may be opened. */
  everyLine?: boolean;
  /** The grades in use. */
  grades: readonly string[];
}

/** Opens a planning period, or changes one. */
export function PeriodSheet(props: PeriodSheetProps) {
  const { count } = useOpening(props.open);
  return count > 0 && <PeriodFormSheet key={count} {...props} />;
}

const CHECK_MS = 600;

function PeriodFormSheet({ open, onClose, pid, initial, everyLine = true, ...choices }: PeriodSheetProps) {
  const { c } = useTheme();
  const confirm = useConfirm();
  const isNew = pid === undefined;
  const { lines, grades, perMonth, perMonthByLine } = choices;
  const monthly = { perMonth, perMonthByLine };
  const [begun] = useState(() =>
    newDraft(initial, monthly, isNew && !everyLine && lines.length === 1 ? lines[0] : undefined),
  );
  const [draft, setDraft] = useState(begun);
  const { form } = draft;
  const set = (part: Partial<Omit<PeriodForm, 'visits'>>) => setDraft((now) => changed(now, part, monthly));

  const problem = problemOf(form);
  const asked = useAsked<PeriodCheck>(
    '/admin/periods/check',
    problem || !open ? '' : JSON.stringify(bodyOf(form)),
    CHECK_MS,
  );
  const save = useSheetSave({
    change: usePeriodSave(pid, begun.form),
    invalidate: PERIOD_PATHS,
    isForm: !isNew,
    nameOf: ({ title }) => `دوره «${title}»`,
    open,
    onClose,
  });
  const isChanged = JSON.stringify(form) !== JSON.stringify(begun.form);
  const close = useCloseGuard(isChanged, DROPS_CHANGES, onClose, save.isPending);

  const send = async () => {
    if (
      !isNew ||
      (await confirm('باز کردن دوره', openQuestion(bodyOf(form), asked.latest), 'باز کردن دوره', 'primary'))
    )
      save.send(form);
  };
  const days = form.start && form.end ? lengthOf(form) : 0;

  return (
    <Sheet
      open={open}
      onClose={close}
      title={isNew ? 'دوره برنامه‌ریزی تازه' : 'ویرایش دوره'}
      footer={
        <Button
          kind="primary"
          title={isNew ? 'باز کردن دوره' : 'ذخیره تغییرات'}
          busy={save.isPending}
          disabled={!!problem}
          onPress={send}
        />
      }
    >
      <FailureBanner text={save.failure} />
      <Stale on={save.isPending} gap={space.s3}>
        <Field
          label="عنوان"
          placeholder="مثلاً برنامه زمستان ۱۴۰۵"
          maxLength={80}
          value={form.title}
          onChangeText={(title) => set({ title })}
        />
        <Row wrap style={styles.top}>
          <View style={styles.half}>
            <JalaliField label="شروع" value={form.start} onChange={(start) => set({ start })} />
          </View>
          <View style={styles.half}>
            <JalaliField label="پایان" value={form.end} onChange={(end) => set({ end })} />
          </View>
        </Row>
        {days > 0 && <T v="small" muted>{`${fa(days)} روز (حدود ${fa(monthsOf(days))} ماه)`}</T>}
        <JalaliField
          label="آخرین روز انتخاب پزشکان"
          value={form.select_end}
          onChange={(select_end) => set({ select_end })}
        />
        <T v="small" muted>
          تا این روز مدرپ‌ها پزشکان را آزادانه انتخاب و ارسال می‌کنند؛ پس از آن هر تغییر درخواستی برای مدیر است.
        </T>
        <LineSelect
          value={form.line}
          lines={lines}
          everyLine={everyLine}
          onChange={(line) => set({ line })}
        />
        <Row wrap style={styles.top}>
          <View style={styles.half}>
            <Field
              label="حداقل پزشک"
              placeholder="۰ = بدون حداقل"
              keyboardType="number-pad"
              maxLength={4}
              value={fa(form.min_doctors)}
              onChangeText={(text) => set({ min_doctors: en(text) })}
            />
          </View>
          <View style={styles.half}>
            <Field
              label="حداکثر پزشک"
              placeholder="۰ = بدون سقف"
              keyboardType="number-pad"
              maxLength={4}
              value={fa(form.max_doctors)}
              onChangeText={(text) => set({ max_doctors: en(text) })}
            />
          </View>
        </Row>
        <VisitsFields
          grades={grades}
          visits={form.visits}
          onChange={(grade, text) => setDraft((now) => typedVisits(now, grade, text, monthly))}
          onDefaults={days > 0 ? () => setDraft((now) => withDefaults(now, monthly)) : undefined}
        />
        <T v="small" muted>
          پیش‌فرض‌ها از «قواعد گرید و برنامه‌ریزی» در تنظیمات می‌آیند (ویزیت در ماه هر گرید × ماه‌های دوره).
        </T>
        {!isNew && (
          <T v="small" muted>
            تعداد ویزیت لازم پزشکانی که مدرپ‌ها انتخاب کرده‌اند هم با این اعداد به‌روز می‌شود.
          </T>
        )}
        <T v="small" muted>
          انتخاب ارسال‌شده طبق قاعده «انتخاب پزشکان دوره» بررسی می‌شود: انتخابی که در حداقل و حداکثر دوره و
          ظرفیت مدرپ باشد تأیید خودکار می‌شود و مدیر خبر می‌گیرد؛ بقیه منتظر تأیید مدیر می‌ماند (مدرپ تازه‌کار
          همیشه با مدیر).
        </T>
        {(asked.now?.answer?.warnings ?? []).map((warning) => (
          <Banner key={warning} tone="amber" icon="alert-outline">
            {warning}
          </Banner>
        ))}
        {problem && (
          <T v="small" color={c.red}>
            {problem}
          </T>
        )}
        {isNew && (
          <T v="small" muted>
            با باز شدن دوره، مدرپ‌های آن لاین و مدیرانشان اعلان می‌گیرند که پزشکان دوره را انتخاب کنند.
          </T>
        )}
      </Stale>
    </Sheet>
  );
}

/** The number of reps holds only for the line for which it was counted. */
function openQuestion(body: PeriodBody, told: { text: string; answer?: PeriodCheck } | undefined): string {
  const covered = told && JSON.parse(told.text).line === body.line ? told.answer?.covered : undefined;
  const who = body.line ? `لاین «${body.line}»` : 'همه لاین‌ها';
  const count = covered == null ? '' : ` (${fa(covered)} مدرپ)`;
  return `دوره «${body.title}» برای ${who}${count} باز می‌شود و همان لحظه به مدرپ‌ها و مدیرانشان اعلان می‌رود که پزشکان دوره را انتخاب کنند.`;
}

const styles = StyleSheet.create({
  top: { alignItems: 'flex-start' },
  half: { flexGrow: 1, flexBasis: 140, minWidth: 140 },
});
