import { NavigationContext } from 'expo-router/react-navigation';
import { type ReactNode, useCallback, useContext, useState } from 'react';
import { Button, Field } from '@/core/controls';
import { Sheet } from '@/core/sheets';
import { T } from '@/core/text';
import { type Current, useQuestions } from './useQuestions';

interface Question {
  title: string;
  hint?: string;
  /** What the field begins with. */
  text?: string;
}

type Reason = string | null | undefined;

interface ReasonPrompt {
  /**
   * The reason, trimmed, or null when the user leaves without one; undefined when he can't be asked, because another
   * page is in front by now: over that one he wouldn't know what is meant.
   */
  ask: (title: string, hint?: string, text?: string) => Promise<Reason>;
  /** The screen draws this. */
  node: ReactNode;
}

export function useReasonPrompt(): ReasonPrompt {
  const { ask, current } = useQuestions<Question, Reason>(null, undefined);
  const page = useContext(NavigationContext);
  const prompt = useCallback<ReasonPrompt['ask']>(
    async (title, hint, text) => (page?.isFocused() === false ? undefined : ask({ title, hint, text })),
    [ask, page],
  );
  return { ask: prompt, node: current && <ReasonSheet key={current.id} {...current} /> };
}

/** Holds the text itself, so that typing doesn't draw the whole screen again. */
function ReasonSheet({ question, open, answer, onGone }: Current<Question, Reason>) {
  const [text, setText] = useState(question.text ?? '');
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
