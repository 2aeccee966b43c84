const mockConfig = (server: string, updates: boolean) => ({ extra: { server, updates } });
jest.mock('expo-constants', () => ({ __esModule: true, default: { expoConfig: mockConfig('', false) } }));
jest.mock('expo', () => ({
  requireOptionalNativeModule: () => ({ manifest: JSON.stringify(mockConfig('https://zelvan.test/', true)) }),
}));

test('a downloaded update that was exported without settings keeps those of the installed package', () => {
  expect(jest.requireActual('./build-settings')).toMatchObject({
    serverAddress: 'https://zelvan.test',
    updatesOn: true,
  });
});
