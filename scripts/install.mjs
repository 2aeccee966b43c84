// Runs before everything else, on a machine with nothing but Node.js: brings in what the lock file names.
import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';

const needed = '20.19.4';
const numbers = (version) => version.split('.').map(Number);
const difference = numbers(process.versions.node).map((part, at) => part - numbers(needed)[at]);
if (difference.find((part) => part !== 0) < 0) {
  console.error(`Node.js ${needed} or newer is needed; this is ${process.versions.node}.`);
  process.exit(1);
}

function packagesIn(file) {
  try {
    return JSON.parse(readFileSync(file, 'utf8')).packages;
  } catch {
    return {};
  }
}

// npm notes here what it has installed. Packages for other kinds of machine are optional and stay out.
const there = packagesIn('node_modules/.package-lock.json');
const missing = Object.entries(packagesIn('package-lock.json')).some(
  ([path, { version, optional }]) => path !== '' && !optional && there[path]?.version !== version,
);

if (missing) {
  console.log('Installing packages: half a minute, the first time …');
  const { status, stdout, stderr } = spawnSync('npm', ['ci'], {
    encoding: 'utf8',
    shell: process.platform === 'win32',
  });
  if (status !== 0) {
    console.error(`${stdout ?? ''}${stderr ?? ''}\nnpm ci failed: is this machine connected?`);
    process.exit(1);
  }
}
