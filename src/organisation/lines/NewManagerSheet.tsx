import { useState } from 'react';
import { api } from '@/core/client';
import { Field } from '@/core/controls';
import { type DoneReply, useSafeRetry } from '@/core/done';
import { DROPS_CHANGES, useCloseGuard } from '@/core/navigation';
import { rows } from '@/core/reads';
import { useOpening } from '@/core/sheets';
import { latin, T } from '@/core/text';
import { size } from '@/core/theme';
import { ORG_CHANGED, type ProductLine } from '../ProductLine';
import {
  isBadPassword,
  LOOK_AFTER_MS,
  PasswordField,
  PasswordSheet,
  plainInput,
  useNewPassword,
} from '../passwords';
import { LinePicks } from './LinePicks';
import type { NewManager, OrgData } from './LinesData';

interface NewManagerSheetProps {
  open: boolean;
  onClose: () => void;
  lines: readonly ProductLine[];
}

/** Creates a manager's account. */
export function NewManagerSheet(props: NewManagerSheetProps) {
  const { count } = useOpening(props.open);
  return count > 0 && <ManagerFormSheet key={count} {...props} />;
}

const NOTHING: NewManager = { name: '', username: '', password: '', lines: [] };

function ManagerFormSheet({ open, onClose, lines }: NewManagerSheetProps) {
  const [form, setForm] = useState(NOTHING);
  const set = (part: Partial<NewManager>) => setForm((now) => ({ ...now, ...part }));
  const post = useSafeRetry(
    (body: NewManager) => api.with({ timeout: LOOK_AFTER_MS }).post<DoneReply>('/admin/managers', body),
    {
      where: 'فهرست مدیران',
      path: '/admin/org',
      count: ({ managers }: OrgData, { name, username }) =>
        rows(managers).filter((one) => one.username === username && one.name === name).length,
    },
  );
  const save = useNewPassword({ change: post, stale: ORG_CHANGED, onClose });
  const body = {
    ...form,
    name: form.name.trim(),
    username: form.username.trim(),
    password: form.password.trim(),
  };
  const isReady = body.name !== '' && body.username.length >= 3 && !isBadPassword(body.password);
  const isChanged = JSON.stringify(form) !== JSON.stringify(NOTHING);
  const close = useCloseGuard(isChanged && !save.isPending && !save.shown, DROPS_CHANGES, save.close);

  return (
    <PasswordSheet
      long
      open={open}
      onClose={close}
      title="مدیر تازه"
      made={save}
      button="تعریف مدیر"
      disabled={!isReady}
      onPress={() => save.send(body)}
    >
      <Field label="نام" maxLength={80} value={form.name} onChangeText={(name) => set({ name })} />
      <Field
        {...plainInput}
        label="نام کاربری"
        maxLength={32}
        hint="حروف انگلیسی، عدد، نقطه، خط تیره یا زیرخط"
        value={form.username}
        onChangeText={(username) => set({ username: username.toLowerCase() })}
      />
      <PasswordField
        label="رمز عبور"
        placeholder="خالی: رمز تصادفی، یک‌بار نمایش داده می‌شود"
        hint={null}
        // the long placeholder begins at the right, and has to fit a small phone
        style={form.password ? latin : { fontSize: size.md }}
        value={form.password}
        onChangeText={(password) => set({ password })}
      />
      <T v="label">لاین‌ها</T>
      <LinePicks lines={lines} picked={form.lines} onChange={(picked) => set({ lines: picked })} />
    </PasswordSheet>
  );
}
