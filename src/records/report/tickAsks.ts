import type { TypeSpec, Values } from '../definitions';
import type { FieldInputs, Finding } from '../form';
import { holdAsks } from './holdAsks';

type Inputs = Pick<FieldInputs, 'raw' | 'touched' | 'server'>;

/** What is missing from a report before its record can count as done. */
export const tickAsks = (spec: TypeSpec, stored: Values, { server, ...inputs }: Inputs) =>
  holdAsks(spec, stored, { ...inputs, refused: server?.key, onlyMissing: true });

/** Whether it would ask for the field that the server has refused. */
export const tickShows = (spec: TypeSpec, stored: Values, inputs: Inputs, server: Finding): boolean =>
  tickAsks(spec, stored, { ...inputs, server }).fields.some(({ key }) => key === server.key);
