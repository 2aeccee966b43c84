import { ApiError, type Query } from '@/core/client';
import { readNewest } from '@/core/reads';
import { isSame } from './layOver';

interface Seen<Answer> {
  path: string;
  query?: Query;
  /** The answer from which the page or card was drawn on which the user decided. */
  seen: Answer;
  /** What he decides about: only a change of this holds the decision back. Odd answers come as they are. */
  part: (answer: Answer) => unknown;
  /** What the user hears then: that it has changed, and that nothing was sent. */
  changed?: string;
}

const CHANGED =
  'این مورد در این میان تغییر کرده است، پس چیزی ثبت نشد. آنچه اکنون در صفحه است تازه است؛ نگاه کنید و دوباره تصمیم بگیرید.';

/**
 * For before a decision goes out: it holds for what its user saw. Gives the newest answer, which the page then shows too;
 * rejects when what he decides about has changed, or can't be read.
 */
export async function asSeen<Answer>({
  path,
  query,
  seen,
  part,
  changed = CHANGED,
}: Seen<Answer>): Promise<Answer> {
  const now = await readNewest<Answer>(path, query);
  if (!isSame(part(seen), part(now))) throw new ApiError(409, changed);
  return now;
}
