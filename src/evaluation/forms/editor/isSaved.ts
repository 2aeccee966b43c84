import type { EvalForm, EvalFormBody } from '@/evaluation/EvalForm';
import { combo } from './combo';

type Spec = Pick<EvalFormBody['spec'], 'dims'> & { levels?: [number, string][] | null };

/** Without the keys, which the server gives. */
const textOf = ({ dims, levels }: Spec) =>
  JSON.stringify([
    dims.map(({ label, weight, criteria }) => [label, weight, criteria.map((one) => one.label)]),
    levels,
  ]);

/** The form stands there just as it was sent. */
export const isSaved = (form: EvalForm, body: EvalFormBody): boolean =>
  combo(form) === combo(body) && form.title === body.title && textOf(form.spec) === textOf(body.spec);
