import { execFileSync } from 'node:child_process';
import { expect, test } from '@playwright/test';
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
