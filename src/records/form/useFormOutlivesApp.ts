import { useEffect, useEffectEvent } from 'react';
import { AppState } from 'react-native';
import { useUser } from '@/services/session';
import { buildBody } from './body';
import { CUT_OFF, isGoingOut, queueRecord } from './outbox';
import { recordLabel } from './recordLabel';
import type { RecordFormHandle } from './types';

const WHY = 'برنامه پیش از ثبت بسته شد؛ عکس یا صدایی را که در فرم نیست دوباره اضافه کنید.';

/**
 * Android may end an app that is put away, such as behind the camera. A form that was begun stands among the records that
 * wait, for as long as the app is away: after such an end it can be opened there. `isShown`: the user has it before him.
 */
export function useFormOutlivesApp(s: RecordFormHandle, isShown = true): void {
  const { id: user } = useUser();
  const keep = useEffectEvent(() => {
    const { type, form, mode, today, who, rep } = s;
    if (!isShown || !s.isChanged || !type || !form || isGoingOut(user, form.clientId)) return undefined;
    const body = buildBody(type, form, { today, who, rep });
    return queueRecord({ user, mode, form, body, label: recordLabel(type, form), error: WHY, code: CUT_OFF });
  });
  useEffect(() => {
    let kept: ReturnType<typeof keep>;
    const takeBack = () => {
      void kept?.then(({ undo }) => undo());
      kept = undefined;
    };
    const listening = AppState.addEventListener('change', (state) => {
      if (state === 'active') takeBack();
      else if (!kept) kept = keep();
    });
    return () => {
      listening.remove();
      takeBack();
    };
  }, []);
}
