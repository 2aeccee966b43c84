import { useRef, useState } from 'react';
import { ApiError, api } from '@/core/client';
import { fa } from '@/core/format';
import { useLeaveGuard } from '@/core/navigation';
import { relisted } from '@/core/newest';
import { type ApiRead, readNewest, rows, useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import { useTypedOutlivesApp } from '@/services/away';
import type { AiRulesData } from './AiRulesData';
import { afterSave, withAnswer } from './draft';
import { countRules, keptRules, linesOf, MOST, toText } from './rulesText';

const PATH = '/admin/ai-rules';

const UNSAVED = 'قواعدی که نوشته‌اید ذخیره نشده است.';

const BOTH = 'آنچه همکارتان در این میان در قواعد تغییر داده بود هم ماند؛ فهرست را ببینید.';

const textOf = ({ company_rules }: AiRulesData) => toText(rows(company_rules));

/** The company's rules while an admin changes them. They go out with every AI request, so none may get lost. */
export function useRules(data: AiRulesData, answeredAt: ApiRead<AiRulesData>['answeredAt'] = 0) {
  const toast = useToast();
  const saved = { text: textOf(data), at: answeredAt };
  const [held, setDraft] = useState({ ...saved, base: saved.text });
  const draft = withAnswer(held, saved);
  if (draft !== held) setDraft(draft);
  /** What went out without an answer, and what was typed for it: it isn't a colleague's. */
  const lost = useRef<{ sent: string; typed: string }>(undefined);

  const save = useAction(
    async (typed: string) => {
      const now = textOf(await readNewest<AiRulesData>(PATH));
      const own = toText(keptRules(typed));
      const base = lost.current?.sent === now ? lost.current.typed : draft.base;
      const isForeign = ![base, own].includes(now);
      const sent = isForeign ? toText(relisted(linesOf(typed), linesOf(base), linesOf(now))) : typed;
      if (countRules(sent) > MOST)
        throw new ApiError(
          409,
          `همکار شما در این میان قواعد دیگری نوشته است و با قواعد شما از ${fa(MOST)} بیشتر می‌شود؛ چیزی ذخیره نشد.`,
        );
      const text = toText(keptRules(sent));
      lost.current = { sent: text, typed: own };
      const { message } = await api.put<{ message: string }>('/admin/settings/rules', { rules: sent });
      lost.current = undefined;
      return { message, isForeign, kept: { text, at: Date.now() } };
    },
    {
      invalidate: [PATH],
      refreshWhenUnsure: true,
      onSuccess: ({ message, isForeign, kept }, typed) => {
        toast(isForeign ? `${message} ${BOTH}` : message);
        setDraft((now) => afterSave(now, typed, kept));
      },
    },
  );

  // an answer from before the last save says nothing of it
  const stored = saved.at > draft.at ? saved.text : draft.base;
  const isChanged = draft.text !== stored;
  useLeaveGuard(isChanged, UNSAVED, { saving: save.isPending });
  useTypedOutlivesApp({
    name: 'ai-rules',
    isChanged,
    typed: () => ({ draft, lost: lost.current }),
    putBack(left) {
      lost.current = left.lost;
      // whatever the server tells by now is newer
      setDraft({ ...left.draft, at: 0 });
    },
  });
  return {
    text: draft.text,
    setText: (text: string) => setDraft({ ...draft, text }),
    isChanged,
    isSaving: save.isPending,
    save: () => save.mutate(draft.text, { onError: (error) => toast(errorText(error), 'red') }),
  };
}
