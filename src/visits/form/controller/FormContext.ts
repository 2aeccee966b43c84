import { createContext, use } from 'react';
import type { VisitFormHandle } from './VisitFormHandle';

/** The visit form around its cards. */
export const FormContext = createContext<VisitFormHandle | null>(null);

/** All of the form: whoever takes this runs at each change, so it hands on no more than what it shows. */
export function useForm(): VisitFormHandle {
  const f = use(FormContext);
  if (!f) throw new Error('There is no visit form around this.');
  return f;
}
