import { ApiError, api, currentMode, isOffline, type StoredUpload } from '@/core/client';
import { fa } from '@/core/format';
import { errorText } from '@/core/status';
import type { PickedFile } from '@/records/fields/files';
import {
  addSource,
  dropFile,
  FILE_GONE,
  findSource,
  forgetSource,
  hasCopy,
  keepFile,
  sendFile,
  type Terms,
  tellHolder,
  termsOf,
} from '@/visits/drafts';
import { type AttItem, analysed, type ClipItem } from '@/visits/state';
import type { Around } from '../controller/surroundings';
import type { VisitForm } from '../controller/visitForm';
import type { Extraction } from '../extraction/extraction';

const LEFT = 'فایل اضافه نشد؛ ویزیتی که برای آن انتخاب شد دیگر روی فرم نیست.';
const BEING_SAVED = 'فایل اضافه نشد؛ این ویزیت در حال ثبت است.';

interface Adding {
  /** It is the recording for which a place was kept. */
  isSpoken?: boolean;
  /** The visit for which the files were picked: they are no other one's. */
  draftId?: string;
}

export interface ReportFiles {
  /** Files were chosen and are being made ready: until the function that it gives is called, the visit waits for them. */
  expect(): () => void;
  /** Copies files to the phone and sends them. */
  add(files: readonly PickedFile[], adding?: Adding): Promise<void>;
  remove(key: string): Promise<void>;
  retry(key: string): Promise<void>;
  /** A file isn't on the phone yet: a visit that was saved now would go without it. */
  isCopying(): boolean;
  /** The visit takes no more. */
  isFull(): boolean;
}

let count = 0;
const newKey = () => `u${Date.now().toString(36)}-${++count}`;

export function reportFiles(form: VisitForm, around: Around, { analyze, forget }: Extraction): ReportFiles {
  let copying = 0;

  const find = (key: string): ClipItem | AttItem | undefined => {
    const { clips, atts } = form.now().s;
    return [...clips, ...atts].find((item) => item.key === key);
  };
  const room = () => {
    const { clips, atts } = form.now().s;
    return around().maxFiles - clips.length - atts.length;
  };
  const sayFull = () => around().toast(`حداکثر ${fa(around().maxFiles)} پیوست برای هر ویزیت.`, 'amber');

  /** Without a connection it waits at once. */
  async function start(key: string, terms: Terms): Promise<StoredUpload | undefined> {
    if (!isOffline() || !hasCopy(key)) return sendFile(key, terms).catch(() => undefined);
    await tellHolder(form.user, key, { type: 'uploadWaiting', key });
  }

  function expect() {
    const release = form.hold();
    copying += 1;
    return () => {
      copying -= 1;
      release();
    };
  }

  async function addOne({ f, kind }: PickedFile, terms: Terms) {
    const key = newKey();
    const arrived = expect();
    form.dispatch({ type: 'uploadStart', key, kind, name: f.name, mime: f.mime });
    // named before it is copied: an app that is closed in between knows what is missing
    await form.flush();
    const copy = await keepFile(key, f).catch(() => null);
    addSource(key, { file: copy ?? f, kind, hasCopy: !!copy });
    arrived();
    return start(key, terms);
  }

  return {
    expect,
    async add(files, { isSpoken = false, draftId } = {}) {
      const { s, stay, draftId: shown } = form.now();
      if (draftId !== undefined && draftId !== shown) return around().toast(LEFT, 'amber');
      // what is being sent can't take it along any more
      if (around().isSaving) return around().toast(BEING_SAVED, 'amber');
      if (!s.customer) return around().toast('ابتدا مشتری را انتخاب کنید.', 'amber');
      // a recording that runs has its place: it can't be made again
      const free = room() - (around().isRecording && !isSpoken ? 1 : 0);
      const taken = files.slice(0, Math.max(0, free));
      if (taken.length < files.length) sayFull();
      const terms = termsOf(form.user, s.customer.id, currentMode());
      const uploads = await Promise.all(taken.map((file) => addOne(file, terms)));
      if (form.isHere(stay) && uploads.some((upload) => upload && analysed(upload))) await analyze();
    },

    async remove(key) {
      const { stay } = form.now();
      const item = find(key);
      if (!item) return;
      if (item.id !== undefined) {
        try {
          await api.delete(`/uploads/${item.id}`);
        } catch (failure) {
          const isGone = failure instanceof ApiError && failure.status === 404;
          if (!isGone) {
            if (form.isHere(stay)) around().toast(errorText(failure), 'red');
            return;
          }
        }
      }
      forgetSource(key);
      await tellHolder(form.user, key, { type: 'removeUpload', key });
      await dropFile(key);
      if (form.isHere(stay) && item.id !== undefined && analysed(item)) await forget(item.id);
    },

    async retry(key) {
      const { s, stay } = form.now();
      const item = find(key);
      if (!item) return;
      if (!s.customer) return around().toast('ابتدا مشتری را انتخاب کنید.', 'amber');
      if (!(await findSource(s, item))) return around().toast(FILE_GONE, 'amber');
      if (!form.isHere(stay)) return;
      form.dispatch({ type: 'uploadRetry', key });
      const upload = await start(key, termsOf(form.user, s.customer.id, currentMode()));
      if (form.isHere(stay) && upload && analysed(upload)) await analyze();
    },

    isCopying() {
      const { clips, atts } = form.now().s;
      return (
        copying > 0 || [...clips, ...atts].some(({ key, status }) => status === 'uploading' && !hasCopy(key))
      );
    },
    isFull() {
      if (room() > 0) return false;
      sayFull();
      return true;
    },
  };
}
