import { useEffect, useState } from 'react';
import { api } from '@/core/client';
import { useDelayed } from '@/core/data';

interface Told<Answer> {
  /** What was asked about. */
  text: string;
  /** None after a failure, which stays unsaid. */
  answer?: Answer;
}

interface Asked<Answer> {
  /** What the server said last, unless that failed or nothing has stood to be asked about since. */
  now: Told<Answer> | undefined;
  /** The last answer that there was. */
  latest: Told<Answer> | undefined;
  /** There is no answer yet to what stands there now. */
  isAsking: boolean;
}

/**
 * What the server says to a form as it stands, once typing has paused. `text` is the body as JSON, or empty while there
 * is nothing to ask.
 */
export function useAsked<Answer>(path: string, text: string, ms: number): Asked<Answer> {
  const [now, setNow] = useState<Told<Answer>>();
  const [latest, setLatest] = useState<Told<Answer>>();
  if (!text && now) setNow(undefined);
  const isAsking = text !== '' && now?.text !== text;
  const settled = useDelayed(text, ms);
  const wanted = isAsking && settled === text ? text : '';

  useEffect(() => {
    if (!wanted) return;
    let isCurrent = true;
    api.post<Answer>(path, JSON.parse(wanted)).then(
      (answer) => {
        if (!isCurrent) return;
        setNow({ text: wanted, answer });
        setLatest({ text: wanted, answer });
      },
      () => isCurrent && setNow({ text: wanted }),
    );
    return () => {
      isCurrent = false;
    };
  }, [path, wanted]);

  return { now, latest, isAsking };
}
