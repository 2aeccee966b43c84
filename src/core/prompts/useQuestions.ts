import { useCallback, useEffect, useRef, useState } from 'react';
import { onNextSession } from '@/core/client';

interface Asked<Question, Answer> {
  id: number;
  question: Question;
  tell: (answer: Answer) => void;
  answered?: boolean;
}

let count = 0;

/** One that is on screen slides away first. */
const withdrawn = <One extends { id: number; answered?: boolean }>(queue: readonly One[], id: number) =>
  queue[0]?.id === id
    ? queue.map((one) => (one.id === id ? { ...one, answered: true } : one))
    : queue.filter((one) => one.id !== id);

/**
 * Questions that meet are asked one after the other, each in a sheet of its own. Whoever asked always gets an
 * answer: it is `no` when the session ends in which it was asked or the asker takes the question back, and `unasked`
 * when the component goes.
 */
export function useQuestions<Question, Answer>(no: Answer, unasked: Answer) {
  const [queue, setQueue] = useState<readonly Asked<Question, Answer>[]>([]);
  const waiting = useRef(new Set<(answer: Answer) => void>());
  const gone = useRef(false);

  const ask = useCallback(
    (question: Question, until?: AbortSignal) =>
      new Promise<Answer>((tell) => {
        if (gone.current) return tell(unasked);
        waiting.current.add(tell);
        count += 1;
        const id = count;
        setQueue((before) => [...before, { id, question, tell }]);
        until?.addEventListener('abort', () => {
          tell(no);
          waiting.current.delete(tell);
          setQueue((before) => withdrawn(before, id));
        });
      }),
    [no, unasked],
  );

  useEffect(() => {
    const { current: all } = waiting;
    const dropAll = (answer: Answer) => {
      for (const tell of all) tell(answer);
      all.clear();
      setQueue([]);
    };
    gone.current = false;
    const stop = onNextSession(() => dropAll(no));
    return () => {
      gone.current = true;
      stop();
      dropAll(unasked);
    };
  }, [no, unasked]);

  const current = queue[0];
  return {
    ask,
    current: current && {
      id: current.id,
      question: current.question,
      open: !current.answered,
      answer: (given: Answer) => {
        current.tell(given);
        waiting.current.delete(current.tell);
        setQueue((before) => withdrawn(before, current.id));
      },
      /** The next question comes once the sheet of this one has slid away. */
      onGone: () => setQueue((before) => before.filter(({ id }) => id !== current.id)),
    },
  };
}

/** The question on screen. Its id is the key of its sheet. */
export type Current<Question, Answer> = NonNullable<
  ReturnType<typeof useQuestions<Question, Answer>>['current']
>;
