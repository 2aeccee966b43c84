/*
 * Builds two companies and fails if an object reachable in the second is the very same object as
 * one in the first, listing the paths to it.
 */
import { makeCompany } from './makeCompany';

/** Where something that can be changed stands, by the thing itself. */
function places(of: unknown, at: string, found = new Map<object, string>()): Map<object, string> {
  if (typeof of !== 'object' || of === null || found.has(of)) return found;
  found.set(of, at);
  const entries = of instanceof Map ? of : Object.entries(of);
  // Number keys become an empty step, so the items of a list share one path, as in
  // `company.people..line`.
  for (const [key, value] of entries) places(value, `${at}.${/^\d+$/.test(key) ? '' : key}`, found);
  return found;
}

test('what people change in one company is not there in the next', () => {
  const first = places(makeCompany(), 'company');
  const shared = [...places(makeCompany(), 'company')].flatMap(([one, at]) => (first.has(one) ? [at] : []));
  expect([...new Set(shared)]).toEqual([]);
});
