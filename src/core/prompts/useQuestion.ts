import { useCallback, useEffect, useRef, useState } from 'react';

/**
 * One question at a time. Whoever asked always gets an answer: a question that another one replaces, or whose
 * screen goes, is answered with `no`.
 */
export function useQuestion<Question, Answer>(no: Answer) {
  const [question, setQuestion] = useState<Question | null>(null);
  const waiting = useRef<((given: Answer) => void) | null>(null);
  const gone = useRef(false);

  const settle = useCallback((given: Answer) => {
    waiting.current?.(given);
    waiting.current = null;
  }, []);
  const ask = useCallback(
    (asked: Question) =>
      new Promise<Answer>((resolve) => {
        settle(no);
        if (gone.current) return resolve(no);
        waiting.current = resolve;
        setQuestion(asked);
      }),
    [no, settle],
  );
  const answer = useCallback(
    (given: Answer) => {
      settle(given);
      setQuestion(null);
    },
    [settle],
  );

  useEffect(() => {
    gone.current = false;
    return () => {
      gone.current = true;
      settle(no);
    };
  }, [no, settle]);

  return { question, ask, answer };
}
