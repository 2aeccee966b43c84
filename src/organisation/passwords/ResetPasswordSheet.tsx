import { useRef, useState } from 'react';
import { ApiError, api, hasStayed, isOffline, leavesOpen, path } from '@/core/client';
import type { DoneReply } from '@/core/done';
import { useCloseGuard } from '@/core/navigation';
import { useConfirm } from '@/core/prompts';
import { useOpening } from '@/core/sheets';
import { T } from '@/core/text';
import { isBadPassword, PasswordField } from './PasswordField';
import { PasswordSheet } from './PasswordSheet';
import { PASSWORD_MS, useNewPassword } from './useNewPassword';

export interface ResetPasswordSheetProps {
  open: boolean;
  onClose: () => void;
  rep: { id: string | number; name: string; username?: string | null };
  /** Where the password goes when this isn't a rep. */
  path?: string;
}

/** Gives somebody a new password: the typed one, or one that the server makes and tells once. */
export function ResetPasswordSheet(props: ResetPasswordSheetProps) {
  const { count } = useOpening(props.open);
  return count > 0 && <ResetFormSheet key={count} {...props} />;
}

function ResetFormSheet({ open, onClose, rep, path: given }: ResetPasswordSheetProps) {
  const confirm = useConfirm();
  const [typed, setTyped] = useState('');
  const address = given ?? path('admin', 'reps', rep.id, 'password');
  /** No answer came to a try that may have reached the server. */
  const isUnsure = useRef(false);
  const change = async (body: { password: string }) => {
    const wasOffline = isOffline();
    try {
      return await api.with({ timeout: PASSWORD_MS }).post<DoneReply>(address, body);
    } catch (failure) {
      if (leavesOpen(failure) && !hasStayed(failure, wasOffline)) isUnsure.current = true;
      throw isUnsure.current ? withWarning(failure) : failure;
    }
  };
  const reset = useNewPassword({ change, onClose });
  const hasTyped = !reset.isPending && !reset.shown && typed.trim() !== '';
  const close = useCloseGuard(hasTyped, 'رمزی که نوشته‌اید از بین می‌رود.', reset.close);

  const ask = async () => {
    const sure = await confirm(
      'بازنشانی رمز',
      `رمز فعلی ${rep.name} دیگر کار نمی‌کند و از همه دستگاه‌ها خارج می‌شود.`,
      'بازنشانی',
      'primary',
    );
    if (sure) reset.send({ password: typed.trim() });
  };

  return (
    <PasswordSheet
      open={open}
      onClose={close}
      title="بازنشانی رمز"
      made={reset}
      button="بازنشانی رمز"
      disabled={isBadPassword(typed)}
      onPress={ask}
    >
      <T v="small" muted>
        {`رمز تازه‌ای برای ${rep.name} (نام کاربری ${rep.username ?? '—'}) بسازید و به او بدهید؛ با رمز تازه وارد می‌شود.`}
      </T>
      <PasswordField label="رمز تازه" value={typed} onChangeText={setTyped} />
    </PasswordSheet>
  );
}

/** The old password may be dead already, and a new one known to nobody. */
function withWarning(failure: unknown): unknown {
  if (!(failure instanceof ApiError)) return failure;
  const text = `${failure.message} شاید رمز فعلی دیگر کار نکند؛ برای رمزی که دیده شود، دوباره بازنشانی کنید.`;
  return new ApiError(failure.status, text, failure.data);
}
