import { execFileSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { expect, test } from '@playwright/test';
import { built } from '../scripts/build';
import { bundleFile } from './phone/Phone';

const compilers: Partial<Record<NodeJS.Platform, string>> = {
  linux: 'linux64-bin/hermesc',
  darwin: 'osx-bin/hermesc',
  win32: 'win64-bin/hermesc.exe',
};

test("the phone's engine can read the app", () => {
  const compiler = `node_modules/hermes-compiler/hermesc/${compilers[process.platform]}`;
  const options = ['-emit-binary', '-O0', '-w', '-out', test.info().outputPath('app.hbc')];
  expect(() => execFileSync(compiler, [...options, bundleFile()], { stdio: 'pipe' })).not.toThrow();
});

test('no font goes out with an update: those of the app come with its package', () => {
  const { fileMetadata } = JSON.parse(readFileSync(`${built.android}/metadata.json`, 'utf8'));
  expect(fileMetadata.android.assets).toContainEqual(expect.objectContaining({ ext: 'png' }));
  expect(fileMetadata.android.assets).not.toContainEqual(expect.objectContaining({ ext: 'ttf' }));
});
