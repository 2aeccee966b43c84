import { useState } from 'react';
import { api } from '@/core/client';
import { Field, type FieldProps, Select } from '@/core/controls';
import { type DoneReply, useSafeRetry } from '@/core/done';
import { rows } from '@/core/reads';
import { T } from '@/core/text';
import { type ManagerChoice, managerOptions } from '../managerLabel';
import { LOOK_AFTER_MS, PasswordField, PasswordSheet, plainInput, useNewPassword } from '../passwords';
import type { NewRep, RepsData } from './RepsData';

interface NewRepSheetProps {
  open: boolean;
  onClose: () => void;
  admin: boolean;
  managers: readonly ManagerChoice[];
  /** Names. */
  lines?: readonly string[];
}

const NOTHING: NewRep = {
  name: '',
  username: '',
  password: '',
  region: '',
  area: '',
  manager_id: '',
  line: '',
};

/** Defines a rep. What was typed is still there when the sheet opens again. */
export function NewRepSheet({ open, onClose, admin, managers, lines = [] }: NewRepSheetProps) {
  const [form, setForm] = useState(NOTHING);
  const set = (part: Partial<NewRep>) => setForm((now) => ({ ...now, ...part }));

  const post = useSafeRetry(
    (body: NewRep) => api.with({ timeout: LOOK_AFTER_MS }).post<DoneReply>('/admin/reps', body),
    {
      where: 'فهرست مدرپ‌ها',
      path: '/admin/reps',
      count: (answer: RepsData, { name, username }) =>
        rows(answer.rows).filter(({ rep }) => rep.username === username && rep.name === name).length,
      // nobody else has this user name: the server would have refused it
      latest: () => ({ rows: [] }),
    },
  );
  const save = useNewPassword({
    change: post,
    stale: ['/admin/reps', '/admin/home', '/admin/broadcast'],
    onDone: () => setForm(NOTHING),
    onClose,
  });

  const text = (part: keyof NewRep): FieldProps => ({
    value: form[part],
    onChangeText: (typed) => set({ [part]: typed }),
  });
  const body = {
    ...form,
    name: form.name.trim(),
    username: form.username.trim(),
    // sign-in sends it as it is typed there, and a keyboard may have added a blank
    password: form.password.trim(),
  };
  const isReady = body.name && body.username && (!admin || body.manager_id);

  return (
    <PasswordSheet
      open={open}
      onClose={save.close}
      title="تعریف مدرپ جدید"
      made={save}
      button="تعریف"
      disabled={!isReady}
      onPress={() => save.send(body)}
    >
      <Field label="نام و نام خانوادگی" maxLength={80} {...text('name')} />
      <Field
        {...plainInput}
        label="نام کاربری"
        maxLength={32}
        value={form.username}
        onChangeText={(typed) => set({ username: typed.toLowerCase() })}
      />
      {/* the server judges it */}
      <PasswordField label="رمز عبور" error={null} {...text('password')} />
      <Field label="استان" maxLength={60} {...text('region')} />
      <Field label="منطقه / محدوده" {...text('area')} />
      {lines.length > 0 && (
        <Select
          label="لاین"
          value={form.line}
          options={[
            { value: '', label: 'بدون لاین' },
            ...lines.map((line) => ({ value: line, label: line })),
          ]}
          onChange={(line: string) => set({ line })}
        />
      )}
      {admin && (
        <Select
          label="مدیر"
          value={form.manager_id}
          options={managerOptions(managers)}
          onChange={(manager_id: string) => set({ manager_id })}
        />
      )}
      <T v="small" muted>
        پس از تعریف، پزشکان را از صفحه «مشتریان» (فیلتر «بدون مدرپ») به او اختصاص دهید.
      </T>
    </PasswordSheet>
  );
}
