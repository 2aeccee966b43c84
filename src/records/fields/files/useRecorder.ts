import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { sessionNumber } from '@/core/client';
import { useOneAtATime } from '@/core/controls';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import { startRecording } from '@/platform/audio';
import type { Recording } from '@/platform/audio/types';
import type { LocalFile } from '@/platform/files/types';

export interface RecorderHandle {
  /** The recording that runs. */
  recorder: Recording | null;
  on: boolean;
  starting: boolean;
  stopping: boolean;
  start: () => void;
  /** Ends it and hands its file over. */
  stop: () => void;
}

/**
 * Records speech, one recording at a time. `onDone` gets the file of each, also of one that was still running when
 * the view went away.
 */
export function useRecorder(onDone: (file: LocalFile) => void): RecorderHandle {
  const toast = useToast();
  const [recorder, setRecorder] = useState<Recording | null>(null);
  const [starting, startOnce] = useOneAtATime();
  const [stopping, stopOnce] = useOneAtATime();
  const running = useRef<Recording>(null);
  const gone = useRef(false);
  const newestDone = useRef(onDone);

  const start = () =>
    startOnce(async () => {
      try {
        const recording = await startRecording(() => stop());
        if (gone.current) return void (await recording.stop());
        running.current = recording;
        setRecorder(recording);
      } catch (error) {
        const why = errorText(error);
        toast(`دسترسی به میکروفون ممکن نیست: ${why}. فایل صوتی را انتخاب کنید یا متن بنویسید.`, 'red');
      }
    });

  const stop = () =>
    stopOnce(async () => {
      const recording = running.current;
      if (!recording) return;
      running.current = null;
      const session = sessionNumber();
      try {
        const file = await recording.stop();
        if (sessionNumber() === session) newestDone.current(file);
      } catch (error) {
        toast(`ضبط ذخیره نشد: ${errorText(error)}`, 'red');
      }
      setRecorder(null);
    });

  useEffect(() => {
    newestDone.current = onDone;
  });

  const leave = useEffectEvent(() => {
    gone.current = true;
    stop();
  });
  useEffect(() => {
    gone.current = false;
    return () => leave();
  }, []);

  return { recorder, on: recorder !== null, starting, stopping, start, stop };
}
