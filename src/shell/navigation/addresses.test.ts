import { getStateFromPath } from 'expo-router/build/fork/getStateFromPath';

test('the router prepares the addresses once for each group of the page in front', () => {
  let prepared = 0;
  const group = (name: string) => ({
    path: name,
    screens: {
      get customers() {
        prepared += 1;
        return 'customers';
      },
    },
  });
  const root = { path: '', screens: { '(rep)': group('(rep)'), '(admin)': group('(admin)') } };
  const addresses = { screens: { __root: root } };
  const areaOf = (...inFront: string[]) =>
    getStateFromPath('/customers', addresses as never, inFront)?.routes[0]?.state?.routes[0]?.name;

  expect([areaOf('(rep)', 'index'), areaOf('(admin)', 'index')]).toEqual(['(rep)', '(admin)']);
  const before = prepared;
  expect([areaOf('(rep)', 'visits'), areaOf('(admin)', 'visits')]).toEqual(['(rep)', '(admin)']);
  // if not: `patches/` no longer fits the router
  expect(prepared).toBe(before);
});
