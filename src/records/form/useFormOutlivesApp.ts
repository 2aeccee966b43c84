import { useWhileAway } from '@/services/away';
import { useUser } from '@/services/session';
import { fileFields, keepFiles, openCamera } from './away/fileFields';
import { buildBody } from './body';
import { CUT_OFF, dropFormFiles, isGoingOut, keepFormFile, queueRecord } from './outbox';
import { recordLabel } from './recordLabel';
import type { RecordFormHandle } from './types';

const WHY = 'این فرم پیش از ثبت بسته شد؛ عکس‌ها و صدا‌های آن را ببینید و ثبت کنید.';

/**
 * A form that was begun stands among the records that wait, for as long as the app is away: if the phone ends the app, it
 * can be opened there, with its photos and recordings. `isShown`: the user has it before him.
 */
export function useFormOutlivesApp(s: RecordFormHandle, isShown = true): void {
  const { id: user } = useUser();
  useWhileAway(() => {
    const { type, form, mode, today, who, rep } = s;
    if (!isShown || !s.isChanged || !type || !form || isGoingOut(user, form.clientId)) return undefined;
    const body = buildBody(type, form, { today, who, rep });
    const label = recordLabel(type, form);
    const fields = fileFields(type.spec, s.changeOf);
    const camera = openCamera(fields);
    return queueRecord({ user, mode, form, body, label, error: WHY, code: CUT_OFF, camera }).then(
      ({ id, undo }) => {
        const stop = keepFiles(fields, (field, n, file) => keepFormFile(id, field, n, file));
        return async () => {
          stop();
          if (await undo()) await dropFormFiles(id);
        };
      },
    );
  });
}
