import { useState } from 'react';
import { api } from '@/core/client';
import { useLeaveGuard } from '@/core/navigation';
import { useConfirm } from '@/core/prompts';
import { type ApiRead, fetchOnce, rows, useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import type { AiRulesData } from './AiRulesData';
import { changeNote } from './changeNote';
import { afterSave, withAnswer } from './draft';
import { keptRules, toText } from './rulesText';

const PATH = '/admin/ai-rules';

const UNSAVED = 'قواعدی که نوشته‌اید ذخیره نشده است.';

const textOf = ({ company_rules }: AiRulesData) => toText(rows(company_rules));

/** The company's rules while an admin changes them. They go out with every AI request, so none may get lost. */
export function useRules(data: AiRulesData, answeredAt: ApiRead<AiRulesData>['answeredAt'] = 0) {
  const toast = useToast();
  const confirm = useConfirm();
  const saved = { text: textOf(data), at: answeredAt };
  const [held, setDraft] = useState({ ...saved, base: saved.text });
  const draft = withAnswer(held, saved);
  if (draft !== held) setDraft(draft);

  const save = useAction(
    async (sent: string) => {
      const before = await fetchOnce<AiRulesData>(PATH, {}, 0);
      const isForeign = ![draft.base, toText(keptRules(sent))].includes(textOf(before));
      const may =
        !isForeign ||
        (await confirm(
          'قواعد در این فاصله تغییر کرده است',
          `با ذخیره، متن شما جای قواعد تازه را می‌گیرد.${changeNote(before)}`,
          'ذخیره',
        ));
      if (!may) return null;
      const { message } = await api.put<{ message: string }>('/admin/settings/rules', { rules: sent });
      return { message, at: Date.now() };
    },
    {
      invalidate: [PATH],
      refreshWhenUnsure: true,
      onSuccess: (reply, sent) => {
        if (!reply) return;
        toast(reply.message);
        setDraft((now) => afterSave(now, sent, { text: toText(keptRules(sent)), at: reply.at }));
      },
    },
  );

  // an answer from before the last save says nothing of it
  const stored = saved.at > draft.at ? saved.text : draft.base;
  const isChanged = draft.text !== stored;
  useLeaveGuard(isChanged, UNSAVED, { saving: save.isPending });
  return {
    text: draft.text,
    setText: (text: string) => setDraft({ ...draft, text }),
    isChanged,
    isSaving: save.isPending,
    save: () => save.mutate(draft.text, { onError: (error) => toast(errorText(error), 'red') }),
  };
}
