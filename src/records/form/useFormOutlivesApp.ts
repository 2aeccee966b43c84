import { useEffect, useEffectEvent } from 'react';
import { AppState } from 'react-native';
import { useUser } from '@/services/session';
import { liveFields } from '../definitions';
import { isFiles } from '../fields';
import { fieldWork } from '../fields/files';
import { buildBody } from './body';
import { CUT_OFF, isGoingOut, keepFormFile, queueRecord } from './outbox';
import { recordLabel } from './recordLabel';
import type { RecordFormHandle } from './types';

const WHY = 'برنامه پیش از ثبت بسته شد؛ عکس‌ها و صداهای فرم را ببینید و آن را ثبت کنید.';

const fileFields = ({ type, changeOf }: RecordFormHandle) =>
  liveFields(type?.spec)
    .filter(({ kind }) => isFiles(kind))
    .map(({ key }) => ({ field: key, work: fieldWork(changeOf(key)) }));

/**
 * Keeps copies of what the server hasn't, also of what comes while the app is away: a recording ends with that. Gives the
 * function that ends this.
 */
function keepFiles(id: string, fields: ReturnType<typeof fileFields>): () => void {
  const stops = fields.map(({ field, work: { unsent } }) => {
    const known = new Set<number>();
    const look = () => {
      for (const { n, file } of unsent.now()) {
        if (known.has(n)) continue;
        known.add(n);
        void keepFormFile(id, field, n, file);
      }
    };
    look();
    return unsent.listen(look);
  });
  return () => {
    for (const stop of stops) stop();
  };
}

/**
 * Android may end an app that is put away, such as behind the camera. A form that was begun stands among the records that
 * wait, for as long as the app is away: after such an end it can be opened there, with its photos and recordings.
 * `isShown`: the user has it before him.
 */
export function useFormOutlivesApp(s: RecordFormHandle, isShown = true): void {
  const { id: user } = useUser();
  const keep = useEffectEvent(() => {
    const { type, form, mode, today, who, rep } = s;
    if (!isShown || !s.isChanged || !type || !form || isGoingOut(user, form.clientId)) return undefined;
    const body = buildBody(type, form, { today, who, rep });
    const label = recordLabel(type, form);
    const fields = fileFields(s);
    const camera = fields.flatMap(({ field, work }) => {
      const at = work.picking.now();
      return at === undefined ? [] : { field, at };
    })[0];
    return queueRecord({ user, mode, form, body, label, error: WHY, code: CUT_OFF, camera }).then(
      ({ id, undo }) => {
        const stop = keepFiles(id, fields);
        return () => {
          stop();
          return undo();
        };
      },
    );
  });
  useEffect(() => {
    let kept: ReturnType<typeof keep>;
    const takeBack = () => {
      void kept?.then((undo) => undo());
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
