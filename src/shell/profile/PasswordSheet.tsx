import { useState } from 'react';
import { api } from '@/core/client';
import { Button, Field, type FieldProps } from '@/core/controls';
import { useCloseGuard } from '@/core/navigation';
import { useAction } from '@/core/reads';
import { Sheet, useOpening } from '@/core/sheets';
import { Banner, errorText, Stale } from '@/core/status';
import { latin, T } from '@/core/text';
import { space } from '@/core/theme';
import { useToast } from '@/core/toast';
import { LENGTH_RULE } from '@/services/session';
import { canSend, passwordErrors } from './passwordErrors';
import type { Changed, NewPassword } from './types';

/** The answer is lost: a second try with the old password would only be told that it is wrong. */
const MAY_HOLD = 'شاید هم رمز عوض شده باشد: اگر رمز فعلی دیگر پذیرفته نشد، رمز تازه برقرار است.';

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
  const hasTyped = Object.values(typed).some((text) => text !== '');
  const leaveUnsaved = useCloseGuard(hasTyped, 'رمزی که نوشته‌اید از بین می‌رود.', leave, change.isPending);

  const opening = useOpening(open);
  const [mayHold, setMayHold] = useState(false);
  const failure = (error: unknown, isUnsure: boolean) =>
    [errorText(error), isUnsure && MAY_HOLD].filter(Boolean).join(' ');
  const send = () => {
    change.mutate(typed, {
      onSuccess: ({ message }) => {
        toast(message, 'green');
        if (opening.isOpen()) leave();
      },
      onError: (error, _, mayBeMade) => {
        if (opening.isOpen()) return setMayHold(mayBeMade);
        // the user has closed the sheet, where the failure would stand
        toast(failure(error, mayBeMade), 'red');
        change.reset();
      },
    });
  };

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
          {failure(change.error, mayHold)}
        </Banner>
      )}
      <Stale on={change.isPending} gap={space.s3}>
        <Field {...field('old')} label="رمز فعلی" autoComplete="current-password" />
        <Field
          {...field('new')}
          label="رمز تازه"
          autoComplete="new-password"
          hint={`${LENGTH_RULE}.`}
          error={errors.new}
        />
        <Field {...field('again')} label="تکرار رمز تازه" autoComplete="new-password" error={errors.again} />
      </Stale>
      <T v="xs" muted>
        پس از تغییر، از دستگاه‌های دیگر و پنل وب خارج می‌شوید و باید با رمز تازه وارد شوید.
      </T>
    </Sheet>
  );
}
