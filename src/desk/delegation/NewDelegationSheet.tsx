import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { api } from '@/core/client';
import { useToday } from '@/core/clock';
import { Button, Chip, Field, Segmented, Select, Toggle, toggled } from '@/core/controls';
import { JalaliField } from '@/core/dates';
import { type DoneReply, useSafeRetry, useSheetSave } from '@/core/done';
import { isoDay } from '@/core/format';
import { Row } from '@/core/layout';
import { DROPS_CHANGES, useCloseGuard } from '@/core/navigation';
import { rows } from '@/core/reads';
import { Sheet } from '@/core/sheets';
import { Banner, Stale } from '@/core/status';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { type DelegationsPage, type NewDelegation, roleName, TASKS } from './Delegation';
import { EndChips } from './EndChips';
import { bodyOf, canSend, type DelegationForm, emptyForm, isMadeOf, problemOf } from './form';
import { DELEGATION_PATHS } from './paths';

interface NewDelegationSheetProps {
  open: boolean;
  onClose: () => void;
  page: DelegationsPage;
}

/** Hands oversight work to a colleague. */
export function NewDelegationSheet({ open, onClose, page }: NewDelegationSheetProps) {
  const { c } = useTheme();
  const today = useToday();
  const [form, setForm] = useState(emptyForm);
  const set = (part: Partial<DelegationForm>) => setForm((now) => ({ ...now, ...part }));
  // a chip also takes away a text that is no date
  const [chipped, setChipped] = useState(0);

  const post = useSafeRetry((body: NewDelegation) => api.post<DoneReply>('/delegations', body), {
    where: 'فهرست واگذاری‌ها',
    path: '/delegations',
    count: ({ made }: DelegationsPage, body) =>
      rows(made).filter((one) => isMadeOf(one, body, isoDay())).length,
  });
  const save = useSheetSave({
    change: post,
    invalidate: DELEGATION_PATHS,
    nameOf: () => 'واگذاری وظایف',
    open,
    onClose,
  });
  // a refusal is about what was sent: it goes with the first change, but for the note
  const [sent, setSent] = useState('');
  const now = JSON.stringify({ ...form, note: '' });
  const failure = sent === now ? save.failure : undefined;
  const close = useCloseGuard(
    JSON.stringify(form) !== JSON.stringify(emptyForm),
    DROPS_CHANGES,
    onClose,
    save.isPending,
  );

  const candidates = rows(page.candidates);
  const reps = rows(page.reps).filter(({ id }) => String(id) !== form.delegate);
  const problem = problemOf(form, today);
  const setOff = (field: 'start' | 'end') => (isOff: boolean) =>
    setForm((was) => ({ ...was, isDateOff: { ...was.isDateOff, [field]: isOff } }));

  return (
    <Sheet
      open={open}
      onClose={close}
      title="واگذاری وظایف"
      footer={
        <View style={styles.column}>
          {failure && (
            <Banner tone="red" icon="alert-circle-outline">
              {failure}
            </Banner>
          )}
          <Button
            kind="primary"
            icon="account-arrow-left-outline"
            title="سپردن"
            busy={save.isPending}
            disabled={!canSend(form, today)}
            onPress={() => {
              setSent(now);
              save.send(bodyOf(form));
            }}
          />
        </View>
      }
    >
      <Stale on={save.isPending} gap={space.s3}>
        <Select
          label="به چه کسی"
          placeholder="یک مدرپ ارشد، سرپرست یا مدیر دیگر"
          value={form.delegate}
          options={candidates.map(({ id, name, role, area, line }) => ({
            value: String(id),
            label: name,
            sub: [role && roleName(role), area, line].filter(Boolean).join(' · '),
          }))}
          onChange={(delegate: string | null) => set({ delegate })}
        />
        <View>
          <T v="label">کار‌ها</T>
          <Row style={styles.fixed}>
            <View style={styles.grow}>
              <T>{page.caps?.team ?? 'داشبورد تیم'}</T>
              <T v="xs" muted>
                همیشه همراه کار‌های دیگر است.
              </T>
            </View>
            <Icon name="check-circle" />
          </Row>
          {TASKS.map((task) => (
            <Toggle
              key={task}
              label={page.caps?.[task] ?? task}
              value={form.tasks.includes(task)}
              onChange={() => set({ tasks: toggled(form.tasks, task) })}
            />
          ))}
        </View>
        <View style={styles.column}>
          <T v="label">برای کدام مدرپ‌ها</T>
          <Segmented
            value={form.wholeTeam}
            options={[
              { id: true, label: 'همه تیم' },
              { id: false, label: 'مدرپ‌های انتخابی' },
            ]}
            onChange={(wholeTeam) => set({ wholeTeam })}
          />
          {form.wholeTeam ? (
            <T v="xs" muted>
              مدرپ‌هایی که بعداً به تیم بپیوندند هم شامل می‌شوند. کسی که کار‌ها را می‌گیرد هرگز کار‌های خودش را
              تأیید نمی‌کند.
            </T>
          ) : (
            <Row wrap>
              {reps.map(({ id, name }) => (
                <Chip
                  key={id}
                  label={name}
                  on={form.reps.includes(String(id))}
                  onPress={() => set({ reps: toggled(form.reps, String(id)) })}
                />
              ))}
            </Row>
          )}
        </View>
        <View style={styles.column}>
          <T v="label">بازه (اختیاری)</T>
          <Row style={styles.dates}>
            <View style={styles.grow}>
              <JalaliField
                label="از"
                value={form.start}
                onChange={(start) => set({ start })}
                onInvalid={setOff('start')}
              />
            </View>
            <View style={styles.grow}>
              <JalaliField
                key={chipped}
                label="تا"
                value={form.end}
                onChange={(end) => set({ end })}
                onInvalid={setOff('end')}
              />
            </View>
          </Row>
          <EndChips
            form={form}
            today={today}
            setEnd={(end) => {
              set({ end });
              setChipped(chipped + 1);
            }}
          />
          <T v="xs" muted>
            بی‌تاریخ شروع، از امروز؛ بی‌تاریخ پایان، تا وقتی لغو کنید.
          </T>
        </View>
        <Field
          multiline
          label="توضیح (اختیاری)"
          placeholder="مثلاً در مدت مرخصی من"
          maxLength={300}
          value={form.note}
          onChangeText={(note) => set({ note })}
        />
        {problem && (
          <T v="xs" color={c.red}>
            {problem}
          </T>
        )}
        <T v="xs" muted>
          هر تصمیم او «به نیابت از» شما ثبت می‌شود و هر زمان می‌توانید واگذاری را لغو کنید.
        </T>
      </Stale>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.s2 },
  fixed: { minHeight: space.tap },
  grow: { flex: 1 },
  dates: { alignItems: 'flex-start' },
});
