import { nameOf, type VisitFormState } from '@/visits/state';
import type { VisitFormHandle } from '../controller/VisitFormHandle';

type Named = Pick<VisitFormHandle, 'data'> & { s: Pick<VisitFormState, 'customer'> };

/** Whose visit is on the form, as a part of a sentence: empty while that isn't known. */
export function visitName({ data, s }: Named): string {
  const name = data?.c?.title ?? nameOf(s.customer);
  return name && ` «${name}»`;
}
