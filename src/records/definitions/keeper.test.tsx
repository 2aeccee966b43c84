import { act, renderHook } from '@testing-library/react-native';
import { ApiError, nextSession } from '@/core/client';
import { markNet } from '@/core/client/offline';
import { clearReads, useMeta } from '@/core/reads';
import { freshServer, get, pass } from '@/core/reads/fakeServer.fixture';
import { KeepDefs, refetchDefs, useDefs } from './keeper';

const mockFiles: Record<string, string> = {};
jest.mock('@/platform/files', () => ({
  files: {
    readText: async (path: string) => mockFiles[path] ?? null,
    writeText: async (path: string, text: string) => void Object.assign(mockFiles, { [path]: text }),
    rename: async () => {},
  },
}));

/** What the company has published: the lists come with `/meta`, the types apart. */
let version: number;
let types: () => unknown;

const reads = (path: string) => get.mock.calls.filter(([read]) => read === path).length;

beforeEach(() => {
  freshServer();
  nextSession();
  version = 1;
  types = () => [];
  get.mockImplementation(async (path) =>
    path === '/meta'
      ? { defs_version: version, lists: { a: [] }, products: ['Osvix'] }
      : { types: types(), cards: {} },
  );
});
afterEach(() => jest.useRealTimers());

function signIn() {
  const { result } = renderHook(() => {
    KeepDefs();
    return { defs: useDefs(), meta: useMeta().data };
  });
  return async () => {
    await pass(20);
    return result.current;
  };
}

test('each session reads the types once, however many screens need them', async () => {
  const held = signIn();
  expect((await held()).defs?.version).toBe(1);
  signIn();
  await pass(20);
  expect(reads('/types')).toBe(1);

  nextSession();
  clearReads();
  await held();
  expect(reads('/types')).toBe(2);
  expect(JSON.parse(mockFiles['offline/defs-v1.json'] ?? '')).toMatchObject({
    version: 1,
    products: ['Osvix'],
    cards: {},
  });
});

test('what failed is read again when the server is back', async () => {
  version = 2;
  types = () => {
    throw new ApiError(500, 'نشد');
  };
  const held = signIn();
  expect((await held()).defs?.version).toBe(1); // the phone's copy
  types = () => [];
  act(() => {
    markNet(false);
    markNet(true);
  });
  expect((await held()).defs?.version).toBe(2);
});

test('after a refusal the newest lists are there for every screen, read once', async () => {
  const held = signIn();
  await held();
  version = 3;
  get.mockClear();
  await act(async () => void refetchDefs());
  const { defs, meta } = await held();
  expect([defs?.version, meta?.defs_version]).toEqual([3, 3]);
  expect([reads('/meta'), reads('/types')]).toEqual([1, 1]);
});

test('a server without types still has lists, and a gateway’s page takes no types away', async () => {
  const page = () => {
    throw new ApiError(502, '', { page: 404 });
  };
  const held = signIn();
  const typesOf = async (next: number, answer: () => unknown) => {
    version = next;
    types = answer;
    await act(async () => void refetchDefs());
    const { defs } = await held();
    return [defs?.version, defs?.types.length];
  };
  expect(await typesOf(4, page)).toEqual([4, 0]);
  expect(await typesOf(5, () => [{ code: 'nf', base: '', version: 1, spec: { steps: [] } }])).toEqual([5, 1]);
  expect(await typesOf(6, page)).toEqual([5, 1]);
});

test('an answer to the account before is dropped', async () => {
  const held = signIn();
  await held();
  version = 4;
  types = () => {
    nextSession();
    return [];
  };
  await act(async () => void refetchDefs());
  expect((await held()).defs?.version).toBe(1);
});
