import type { ReactNode } from 'react';
import { Button } from '@/core/controls';
import { Sheet } from '@/core/sheets';
import { FailureBanner, Stale } from '@/core/status';
import { space } from '@/core/theme';
import { PasswordBanner } from './PasswordBanner';
import type { useNewPassword } from './useNewPassword';

interface PasswordSheetProps {
  open: boolean;
  /** Of every way to close it. */
  onClose: () => void;
  title: string;
  made: Pick<ReturnType<typeof useNewPassword>, 'shown' | 'isSeen' | 'failure' | 'isPending' | 'forget'>;
  /** What makes the password. */
  button: string;
  disabled: boolean;
  onPress: () => unknown;
  /** The form is so long that a failure belongs to its end. */
  long?: boolean;
  /** The form. */
  children: ReactNode;
}

/** A form that makes a password; that takes the form's place until the sheet is closed. */
export function PasswordSheet({ open, onClose, title, made, long, children, ...make }: PasswordSheetProps) {
  const { shown, isPending } = made;
  const failure = <FailureBanner text={made.failure} />;
  return (
    <Sheet
      open={open}
      onClose={onClose}
      onGone={made.forget}
      title={title}
      footer={
        shown ? (
          <Button kind="primary" title="بستن" disabled={!made.isSeen} onPress={onClose} />
        ) : (
          <Button
            kind="primary"
            title={make.button}
            busy={isPending}
            disabled={make.disabled}
            onPress={make.onPress}
          />
        )
      }
    >
      {shown ? (
        <PasswordBanner {...shown} />
      ) : (
        <>
          {!long && failure}
          <Stale on={isPending} gap={space.s3}>
            {children}
          </Stale>
          {long && failure}
        </>
      )}
    </Sheet>
  );
}
