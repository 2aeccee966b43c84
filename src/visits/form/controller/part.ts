import type { VisitFormState } from '@/visits/state';
import type { VisitFormHandle } from './VisitFormHandle';

type OfVisit = keyof VisitFormState;
type OfForm = Exclude<keyof VisitFormHandle, 's'>;

/** The members of the visit and of its form that a card is given: it is drawn again when one of them has changed. */
export interface Shows<S extends OfVisit = OfVisit, F extends OfForm = OfForm> {
  s: readonly S[];
  f: readonly F[];
}

export const shows = <S extends OfVisit, F extends OfForm>(
  s: readonly S[],
  f: readonly F[],
): Shows<S, F> => ({
  s,
  f,
});

/** The form as a card sees it. */
export type Part<Shown> =
  Shown extends Shows<infer S, infer F> ? { s: Pick<VisitFormState, S> } & Pick<VisitFormHandle, F> : never;

const isSame = <Whole extends object>(was: Whole, is: Whole, keys: readonly (keyof Whole)[]) =>
  keys.every((key) => Object.is(was[key], is[key]));

export const isSamePart = ({ s, f }: Shows, was: VisitFormHandle, is: VisitFormHandle): boolean =>
  isSame(was.s, is.s, s) && isSame(was, is, f);
