import { nameOf } from '@/visits/state';
import type { VisitFormHandle } from '../controller/VisitFormHandle';

/** Whose visit is on the form, as a part of a sentence: empty while that isn't known. */
export function visitName({ data, s }: Pick<VisitFormHandle, 'data' | 's'>): string {
  const name = data?.c?.title ?? nameOf(s.customer);
  return name && ` «${name}»`;
}
