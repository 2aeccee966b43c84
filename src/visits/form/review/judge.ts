import { mainReaction, miIncomplete, unsureTypes } from '@/visits/state';
import type { ReviewHandle } from './ReviewHandle';

export const NO_REACTION = 'واکنش پزشک مشخص نشد؛ اگر می‌دانید، انتخاب کنید.';

/** What the rep had better look at in the review. */
export type Judgement = ReturnType<typeof judge>;

export function judge({ s, data }: Pick<ReviewHandle, 's' | 'data'>) {
  const isAnalysed = s.analysis.result !== null;
  const asksReaction = !data?.c || data.c.ctype === 'doctor';
  const isLacking = isAnalysed && !s.absent;
  return {
    isAnalysed,
    /** Only doctors react. */
    asksReaction,
    lacksReaction: isLacking && asksReaction && mainReaction(s) === null,
    lacksProducts: isLacking && !s.products.length,
    lacksMi: s.mi.some(miIncomplete),
    isUnsure: unsureTypes(s).length > 0,
  };
}
