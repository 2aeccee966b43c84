import { Field, type FieldProps } from '@/core/controls';
import { latin } from '@/core/text';
import { isShortPassword, LENGTH_RULE } from '@/services/session';

/** A typed password is too short; left empty, the server makes one. */
export const isBadPassword = (typed: string) => typed.trim() !== '' && isShortPassword(typed);

/** What names somebody at sign-in is written as it is: without the keyboard's help, or the phone's, who knows another name. */
export const plainInput: FieldProps = {
  autoCapitalize: 'none',
  autoComplete: 'off',
  autoCorrect: false,
  style: latin,
};

/** For somebody else's new password: whoever types it hands it on, so it can be read. */
export const PasswordField = (field: FieldProps) => (
  <Field
    {...plainInput}
    autoComplete="new-password"
    maxLength={128}
    hint={`${LENGTH_RULE}؛ خالی بماند تا رمز تصادفی ساخته و یک‌بار نشان داده شود.`}
    error={isBadPassword(field.value ?? '') ? LENGTH_RULE : null}
    {...field}
  />
);
