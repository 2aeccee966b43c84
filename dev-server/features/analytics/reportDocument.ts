/*
 * Turns a report into one HTML page, right to left and with its styles inline, for reading and
 * printing. Headings, paragraphs, charts and tables are each built as text and joined in the order
 * of the sections. Values from the report pass through `safe`, directly or by way of `prose` and
 * `cell`, before they enter the markup. Source marks such as [q3] become a readable reference in
 * the paragraphs.
 */
import type { AiReportContent, ReportChart, ReportTable } from '@/analytics/reports/AiReport';
import { fa, round2 } from '@/core/format';

const STYLE = `
  :root { --ink: #1f2427; --ground: #fff; --line: #dfe7e8; --bar: #42c1c8 }
  [data-theme="dark"] { --ink: #e8eef0; --ground: #16212a; --line: #2c3a44; --bar: #1f8f98 }
  body { margin: 0; min-height: 100vh; background: var(--ground); color: var(--ink); font: 15px/1.9 sans-serif }
  main { padding: 16px }
  h1 { font-size: 20px } h2 { font-size: 17px; margin-top: 28px }
  .wide { overflow-x: auto }
  table { width: 100%; border-collapse: collapse } td, th { padding: 6px; border-bottom: 1px solid var(--line); text-align: start }
  .bar { display: flex; gap: 8px } .bar i { height: 14px; margin-top: 7px; border-radius: 4px; background: var(--bar) }
  a { color: inherit }`;

/**
 * Missing values show as a dash. The signs that could end a text or an attribute become numeric
 * references, '<' for instance &#60;. It must run once per value, as a second pass would escape
 * the & of the first.
 */
const safe = (text: unknown) => String(text ?? '—').replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** With the names that readers know the sources by. */
const prose = (text: string) =>
  safe(text.replace(/\s*\[q(\d+)\]/g, (_, number: string) => ` (منبع ${fa(number)})`));

/**
 * Numbers are rounded and written with Persian digits; texts stay as they are, even if they hold
 * digits.
 */
const cell = (value: unknown) => safe(typeof value === 'number' ? fa(round2(value)) : value);

const tableOf = ({ columns, rows }: ReportTable) => `<div class="wide"><table>
  <tr>${columns.map((title) => `<th>${safe(title)}</th>`).join('')}</tr>
  ${rows.map((row) => `<tr>${row.map((one) => `<td>${cell(one)}</td>`).join('')}</tr>`).join('\n')}
</table></div>`;

function chartOf({ points }: ReportChart): string {
  // Bars are scaled to the largest value, which gets a width of 50%: with a top of 40, a value of
  // 20 gets 25%. If all values are 0 or missing, the 1 avoids dividing by zero. A missing value
  // has no bar and shows a dash.
  const top = Math.max(...points.map(([, value]) => value ?? 0)) || 1;
  return points
    .map(
      ([label, value]) =>
        `<div class="bar"><span style="width: 84px">${cell(label)}</span><i style="width: ${(50 * (value ?? 0)) / top}%"></i>${cell(value)}</div>`,
    )
    .join('\n');
}

/** The same report as a page to read and print. */
export const reportDocument = ({ title, summary, sections }: AiReportContent): string => `<!doctype html>
<html lang="fa" dir="rtl" data-theme="light">
<head>
<meta charset="utf-8">
<link rel="stylesheet" href="https://fonts.example.com/vazirmatn.css">
<style>${STYLE}</style>
<script>addEventListener('load', () => document.querySelector('#print').hidden = false)</script>
</head>
<body><main>
<h1>${safe(title)}</h1>
<button hidden id="print" onclick="print()">چاپ</button>
<p>${prose(summary)}</p>
${sections
  .map(
    ({ heading, text, chart, table }) =>
      `<h2>${safe(heading)}</h2><p>${prose(text)}</p>${chart ? chartOf(chart) : ''}${table ? tableOf(table) : ''}`,
  )
  .join('\n')}
<p><a href="https://www.who.int/health-topics">راهنمای شاخص‌ها</a></p>
</main></body>
</html>`;
