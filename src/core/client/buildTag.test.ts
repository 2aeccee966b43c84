import { appHeader, readAppHeader } from './buildTag';

const ID = '01234567-89ab-cdef-0123-456789abcdef';

test('a build tag is written whole or not at all, and read back', () => {
  const tag = appHeader('1.2.0', '42', '1.2', ID.toUpperCase(), false);
  expect(tag).toBe(`android/1.2.0/42/1.2/${ID}`);
  expect(readAppHeader(tag ?? '')).toEqual({ version: '1.2.0', build: 42, runtime: '1.2', update: ID });
  expect(readAppHeader('android/1.2.0/42/1.2/embedded')?.update).toBeNull();

  expect([
    appHeader('1 2', '42', '1.2', null, true),
    appHeader('1'.repeat(25), '42', '1.2', null, true),
    appHeader('1.2.0', '1234567890', '1.2', null, true),
    appHeader('1.2.0', '42', null, null, true),
    appHeader('1.2.0', '42', '1.2', null, false),
    readAppHeader(`${tag}/x`),
  ]).toEqual(Array(6).fill(null));
});
