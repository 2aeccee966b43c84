import type { BiAnswerContext } from './BiAnswer';
import type { BiMeta } from './BiMeta';
import type { BiCtx, Id, SetParams } from './keys';

/** What every block on a page may need of it. */
export interface BlockEnv {
  meta: BiMeta;
  /** Goes with every look at records. */
  ctx: BiCtx;
  context?: BiAnswerContext | null;
  /** The page that the answer belongs to. */
  view: string;
  set: SetParams;
  /** Where all of this was read. */
  source: { path: string; query: Record<string, string> };
  /** Opens the page of one rep in the same time frame. */
  openRep: (id: Id) => void;
}
