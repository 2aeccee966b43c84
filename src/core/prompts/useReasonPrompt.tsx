import { type ReactNode, useCallback, useState } from 'react';
import { Button, Field } from '@/core/controls';
import { Sheet } from '@/core/sheets';
import { T } from '@/core/text';
import { useQuestion } from './useQuestion';

interface Question {
  title: string;
  hint?: string;
}

interface ReasonPrompt {
  /** The reason, trimmed, or null when the user leaves without one. */
  ask: (title: string, hint?: string) => Promise<string | null>;
  /** The screen draws this. */
  node: ReactNode;
}

export function useReasonPrompt(): ReasonPrompt {
  const { question, ask, answer } = useQuestion<Question, string | null>(null);
  const prompt = useCallback<ReasonPrompt['ask']>((title, hint) => ask({ title, hint }), [ask]);
  return { ask: prompt, node: <ReasonSheet question={question} answer={answer} /> };
}

interface ReasonSheetProps {
  question: Question | null;
  answer: (reason: string | null) => void;
}

/** Holds the text itself, so that typing doesn't draw the whole screen again. */
function ReasonSheet({ question, answer }: ReasonSheetProps) {
  const [asked, setAsked] = useState(question);
  const [text, setText] = useState('');
  if (question !== asked) {
    setAsked(question);
    setText('');
  }
  const reason = text.trim();
  return (
    <Sheet
      open={question !== null}
      onClose={() => answer(null)}
      title={question?.title ?? ''}
      footer={<Button title="ثبت" kind="primary" disabled={!reason} onPress={() => answer(reason)} />}
    >
      {question?.hint ? (
        <T v="small" muted>
          {question.hint}
        </T>
      ) : null}
      <Field autoFocus multiline maxLength={300} placeholder="علت" value={text} onChangeText={setText} />
    </Sheet>
  );
}
