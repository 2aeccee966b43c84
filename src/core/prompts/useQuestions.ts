import { useCallback, useEffect, useRef, useState } from 'react';
import { onNextSession } from '@/core/client';

interface Asked<Question, Answer> {
  id: number;
  question: Question;
  tell: (answer: Answer) => void;
  answered?: boolean;
}

let count = 0;

/**
 * Questions that meet are asked one after the other, each in a sheet of its own. Whoever asked always gets an
 * answer: it is `no` when the component goes, or the session in which it was asked.
 */
export function useQuestions<Question, Answer>(no: Answer) {
  const [queue, setQueue] = useState<readonly Asked<Question, Answer>[]>([]);
  const waiting = useRef(new Set<(answer: Answer) => void>());
  const gone = useRef(false);

  const ask = useCallback(
    (question: Question) =>
      new Promise<Answer>((tell) => {
        if (gone.current) return tell(no);
        waiting.current.add(tell);
        count += 1;
        const asked = { id: count, question, tell };
        setQueue((before) => [...before, asked]);
      }),
    [no],
  );

  useEffect(() => {
    const { current: all } = waiting;
    const dropAll = () => {
      for (const tell of all) tell(no);
      all.clear();
      setQueue([]);
    };
    gone.current = false;
    const stop = onNextSession(dropAll);
    return () => {
      gone.current = true;
      stop();
      dropAll();
    };
  }, [no]);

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
        setQueue((before) => before.map((one) => (one === current ? { ...one, answered: true } : one)));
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
