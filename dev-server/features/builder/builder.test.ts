/*
 * Checks each offered type against the same rules that saving applies in the builder, so nobody is
 * offered a type that the server would refuse.
 */
import { checkSpec } from '@/builder/spec/checkSpec';
import { makeDefinitions, offeredTypes } from '../../company/records/recordTypes';
import { catalogue } from './catalogue';
import { wrongKind } from './detail';

test('every type that is offered can be saved as it stands', () => {
  // Each row starts with the type's code, so a row longer than one holds a problem.
  const problems = offeredTypes(makeDefinitions()).map(({ code, base, spec }) => [
    code,
    ...checkSpec(spec, catalogue, 20, base).map(({ text }) => text),
    ...(wrongKind(spec) ?? ''),
  ]);
  expect(problems.filter(({ length }) => length > 1)).toEqual([]);
});
