import { type ReactNode, useCallback, useState } from 'react';
import { Button, Field } from '@/core/controls';
import { Sheet } from '@/core/sheets';
import { T } from '@/core/text';
import { type Current, useQuestions } from './useQuestions';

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
  const { ask, current } = useQuestions<Question, string | null>(null);
  const prompt = useCallback<ReasonPrompt['ask']>((title, hint) => ask({ title, hint }), [ask]);
  return { ask: prompt, node: current && <ReasonSheet key={current.id} {...current} /> };
}

/** Holds the text itself, so that typing doesn't draw the whole screen again. */
function ReasonSheet({ question, open, answer, onGone }: Current<Question, string | null>) {
  const [text, setText] = useState('');
  const reason = text.trim();
  return (
    <Sheet
      question
      open={open}
      onClose={() => answer(null)}
      onGone={onGone}
      title={question.title}
      footer={<Button title="ثبت" kind="primary" disabled={!reason} onPress={() => answer(reason)} />}
    >
      {question.hint ? (
        <T v="small" muted>
          {question.hint}
        </T>
      ) : null}
      <Field autoFocus multiline maxLength={300} placeholder="علت" value={text} onChangeText={setText} />
    </Sheet>
  );
}
