import { fa } from '@/core/format';
import { type EvalScore, scoreOf } from '../scores';
import { fromEval } from './answers';
import type { EvalFields } from './EvalFormHandle';
import { useAnswers } from './useAnswers';

const EMPTY = fromEval(null);

/** The form as a companion will see it, to be tried out: nothing of it is ever saved. */
export function usePreviewForm(
  form: NonNullable<EvalFields['form']>,
  close: () => void,
): EvalFields & { score: EvalScore } {
  const { a, patch, setScore, setNote } = useAnswers(EMPTY);
  return {
    form,
    a,
    score: scoreOf(form.spec, a.scores),
    showMissing: false,
    patch,
    setScore,
    setNote,
    setOpen: (open) => {
      if (!open) close();
    },
    sub: `${form.title || 'فرم تازه'} · نسخه ${fa(form.version || 1)} | پیش‌نمایش: امتیاز‌ها ذخیره نمی‌شود`,
    reject: null,
    save: null,
  };
}
