/** Draws the app's mark and writes it in every form that the phone and the browser ask for: `npx tsx scripts/icons.ts`. */
import { chromium } from 'playwright-core';
import { findBrowser } from './browser';

const deep = '#024044';
const teal = '#008c94';
const cyan = '#42c1c8';

/** A place on the map that holds a capsule: a visit, and what it is about. The ground shows through its ring. */
const mark = (pin: string, cap: string, body: string) => `
  <path fill-rule="evenodd" fill="${pin}" stroke="${pin}" stroke-width="12" stroke-linejoin="round"
    d="M0 190 C-34 142 -136 72 -136 -42 A136 136 0 0 1 136 -42 C136 72 34 142 0 190 Z
       M-104 -42 A104 104 0 0 0 104 -42 A104 104 0 0 0 -104 -42 Z"/>
  <g transform="translate(0 -42) rotate(45)">
    <path d="M-35 -4 V-36 A35 35 0 0 1 35 -36 V-4 Z" fill="${cap}"/>
    <path d="M-35 4 V36 A35 35 0 0 0 35 36 V4 Z" fill="${body}"/>
  </g>`;

const coloured = mark(cyan, '#fff', teal);
const white = mark('#fff', '#fff', '#fff');

/** `scale` is the mark's height beside the picture's. */
const svg = (content: string, scale: number, ground = '') =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-256 -256 512 512">${ground}
    <g transform="scale(${(scale * 512) / 380}) translate(0 -6)">${content}</g></svg>`;

const square = `<rect x="-256" y="-256" width="512" height="512" fill="${deep}"/>`;
const rounded = `<rect x="-256" y="-256" width="512" height="512" rx="112" fill="${deep}"/>`;

const pictures: [file: string, size: number, picture: string][] = [
  ['assets/icon.png', 1024, svg(coloured, 0.7, square)],
  // Android cuts a circle or another shape out of the middle two thirds.
  ['assets/adaptive-icon.png', 1024, svg(coloured, 0.46)],
  ['assets/monochrome-icon.png', 1024, svg(white, 0.46)],
  ['assets/notification-icon.png', 96, svg(white, 0.9)],
  ['assets/splash.png', 512, svg(coloured, 0.9)],
  ['assets/logo.png', 192, svg(coloured, 0.72, rounded)],
];

async function draw() {
  const browser = await chromium.launch({ executablePath: findBrowser() });
  const page = await browser.newPage();
  for (const [path, size, picture] of pictures) {
    await page.setViewportSize({ width: size, height: size });
    await page.setContent(`<style>body{margin:0}svg{display:block;width:100vw}</style>${picture}`);
    await page.screenshot({ path, omitBackground: true });
  }
  await browser.close();
}

void draw();
