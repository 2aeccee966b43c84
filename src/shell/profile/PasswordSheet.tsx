import { useState } from 'react';
import { api } from '@/core/client';
import { Button, Field, type FieldProps } from '@/core/controls';
import { useCloseGuard } from '@/core/navigation';
import { useAction } from '@/core/reads';
import { Sheet, useOpening } from '@/core/sheets';
import { Banner, errorText } from '@/core/status';
import { latin, T } from '@/core/text';
import { useToast } from '@/core/toast';
import { LENGTH_RULE } from '@/services/session';
import { canSend, passwordErrors } from './passwordErrors';
import type { Changed, NewPassword } from './types';

const NOTHING: NewPassword = { old: '', new: '', again: '' };

const hidden: FieldProps = {
  secureTextEntry: true,
  autoCapitalize: 'none',
  autoCorrect: false,
  style: latin,
};

export function PasswordSheet({ open, close }: { open: boolean; close: () => void }) {
  const toast = useToast();
  const [typed, setTyped] = useState(NOTHING);
  const errors = passwordErrors(typed);
  const change = useAction((password: NewPassword) => api.post<Changed>('/account/password', password), {
    invalidate: ['/auth/tokens'],
  });

  const leave = () => {
    setTyped(NOTHING);
    change.reset();
    close();
  };
  const hasTyped = !change.isPending && Object.values(typed).some((text) => text !== '');
  const leaveUnsaved = useCloseGuard(hasTyped, 'رمزی که نوشته‌اید از بین می‌رود.', leave);

  const opening = useOpening(open);
  const send = () =>
    change.mutate(typed, {
      onSuccess: ({ message }) => {
        toast(message, 'green');
        if (opening.isOpen()) leave();
      },
      onError: (error) => {
        if (opening.isOpen()) return;
        // the user has closed the sheet, where the failure would stand
        toast(errorText(error), 'red');
        change.reset();
      },
    });

  const field = (name: keyof NewPassword): FieldProps => ({
    ...hidden,
    value: typed[name],
    onChangeText: (text) => {
      setTyped((before) => ({ ...before, [name]: text }));
      change.reset();
    },
  });

  return (
    <Sheet
      open={open}
      onClose={leaveUnsaved}
      title="تغییر رمز عبور"
      footer={
        <Button
          title="تغییر رمز"
          kind="primary"
          busy={change.isPending}
          disabled={!canSend(typed)}
          onPress={send}
        />
      }
    >
      {change.isError && (
        <Banner tone="red" icon="alert-circle-outline">
          {errorText(change.error)}
        </Banner>
      )}
      <Field {...field('old')} label="رمز فعلی" autoComplete="current-password" />
      <Field
        {...field('new')}
        label="رمز تازه"
        autoComplete="new-password"
        hint={`${LENGTH_RULE}.`}
        error={errors.new}
      />
      <Field {...field('again')} label="تکرار رمز تازه" autoComplete="new-password" error={errors.again} />
      <T v="xs" muted>
        پس از تغییر، از دستگاه‌های دیگر و پنل وب خارج می‌شوید و باید با رمز تازه وارد شوید.
      </T>
    </Sheet>
  );
}
