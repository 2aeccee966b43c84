import { ApiError, againWhenBack, api } from '@/core/client';
import { errorText } from '@/core/status';
import { isBuiltin } from '@/records/definitions';
import { extractBody } from '@/visits/sending';
import { cleanExtract, type ExtractResult, type TranscriptPart, uploadIds } from '@/visits/state';
import type { Around } from '../controller/surroundings';
import type { VisitForm } from '../controller/visitForm';

interface Run {
  stay: number;
  control: AbortController;
  /** What it reads. */
  files: readonly number[];
  /** A file that it reads has left the report: its answer doesn't count. */
  isVoid: boolean;
  /** Asked for meanwhile, however often. */
  again: boolean;
}

export interface Extraction {
  /** Has the AI read the report. While it reads, one more run is remembered. */
  analyze(): Promise<void>;
  /** A file that the AI reads, or has read, has left the report. */
  forget(id: number): Promise<void>;
}

const partsOf = (failure: unknown): TranscriptPart[] | undefined => {
  const parts = failure instanceof ApiError ? failure.data.parts : undefined;
  return Array.isArray(parts) ? parts : undefined;
};

async function read(body: object, signal: AbortSignal): Promise<ExtractResult> {
  const answer = await againWhenBack(() => api.post<Partial<ExtractResult>>('/extract', body, signal));
  const result = cleanExtract(answer);
  if (result) return result;
  throw new ApiError(500, 'خطایی در سرور رخ داد؛ چند لحظه بعد دوباره تلاش کنید.', { ...answer });
}

export function extraction(form: VisitForm, around: Around): Extraction {
  let run: Run | undefined;

  // the next visit needn't wait for the answer about the one before
  form.listen(() => {
    if (run && !form.isHere(run.stay)) run.control.abort();
  });

  const isAnythingLeft = () => {
    const { s } = form.now();
    return uploadIds(s).length > 0 || !!s.reportText.trim();
  };

  async function analyze(): Promise<void> {
    const { s, stay } = form.now();
    if (run && form.isHere(run.stay)) {
      run.again = true;
      return;
    }
    const { toast, type } = around();
    if (!s.customer) return toast('ابتدا مشتری را انتخاب کنید.', 'amber');
    const body = { ...extractBody(s), ...(type && !isBuiltin(type) && { type: type.code }) };
    if (!isAnythingLeft()) return toast('پیام صوتی، متن گزارش یا عکس را وارد کنید.', 'amber');

    const own: Run = {
      stay,
      control: new AbortController(),
      files: body.attachments,
      isVoid: false,
      again: false,
    };
    run = own;
    form.dispatch({ type: 'analyzeStart' });
    const begun = Date.now();
    const outcome = await read(body, own.control.signal).then(
      (r) => ({ type: 'analyzed' as const, r, seconds: Math.round((Date.now() - begun) / 1000) }),
      (failure) => ({ type: 'analyzeFailed' as const, error: errorText(failure), parts: partsOf(failure) }),
    );
    if (run === own) run = undefined;
    if (!form.isHere(stay)) return;
    if (!own.isVoid) form.dispatch(outcome);
    else if (!isAnythingLeft()) form.dispatch({ type: 'clearAnalysis' });
    if ((own.again || own.isVoid) && isAnythingLeft()) await analyze();
  }

  return {
    analyze,
    async forget(id) {
      if (run?.files.includes(id) && form.isHere(run.stay)) {
        run.isVoid = true;
        run.control.abort();
      } else if (form.now().s.analysis.result) {
        if (isAnythingLeft()) await analyze();
        else form.dispatch({ type: 'clearAnalysis' });
      }
    },
  };
}
