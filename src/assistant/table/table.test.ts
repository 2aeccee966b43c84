import type { Cell } from '../conversation/types';
import { cellNumber } from './cells';
import { chartRows } from './chartRows';
import { csvName, toCsv } from './csv';
import type { WholeTable } from './wholeTable';

const table = (rows: Cell[][], columns = rows[0]?.map((_, at) => `ستون ${at + 1}`) ?? []): WholeTable => ({
  title: '',
  total: rows.length,
  columns,
  rows,
});

test.each<[Cell, number | null]>([
  [3.5, 3.5],
  [null, null],
  [' ۱۲,۳۴۰.۵ ', 12340.5],
  ['-7', -7],
  ['', null],
  ['-', null],
  [',', null],
  ['1.2.3', null],
  ['۱۲٬۳۴۰', null],
  ['٣', null],
  ['5 روز', null],
])('%j reads as %j', (cell, value) => {
  expect(cellNumber(cell)).toBe(value);
});

test('a chart takes the first column that names the rows and the last that counts in all of them', () => {
  const rows = [
    [1, 'الف', 10, '۲۰', null],
    [2, null, 11, '-۳', 5],
  ];
  expect(chartRows(table(rows))).toEqual([
    ['الف', 20],
    ['', -3],
  ]);
  const named = (count: number) => table(Array.from({ length: count }, (_, at) => [`ردیف ${at}`, at]));
  expect([1, 2, 20, 21].map((count) => chartRows(named(count)) !== null)).toEqual([false, true, true, false]);
  expect(
    chartRows(
      table([
        [1, 2],
        [3, 4],
      ]),
    ),
  ).toBeNull(); // no names
  expect(
    chartRows(
      table([
        ['الف', 2],
        ['ب', null],
      ]),
    ),
  ).toBeNull(); // no numbers
});

test('a CSV holds every cell as it is, and nothing that a spreadsheet would run', () => {
  const csv = toCsv(
    table(
      [
        ['گفت: "بعد"', null, 1234.5, 'دو\nخط'],
        ['=1+1', '  +98912', '@نام', '\tجدول'],
        ['-', '-۱۲,۳۰۰', '-5', '-5+2'],
        ['ناقص'],
      ],
      ['نام', '=عنوان', 'عدد', 'متن'],
    ),
  );
  expect(csv).toBe(
    [
      '\ufeff"نام","\'=عنوان","عدد","متن"',
      '"گفت: ""بعد""","","1234.5","دو\nخط"',
      '"\'=1+1","\'  +98912","\'@نام","\'\tجدول"',
      '"-","-۱۲,۳۰۰","-5","\'-5+2"',
      '"ناقص","","",""',
    ].join('\r\n'),
  );
  expect([csvName('فروش 1404/05'), csvName('')]).toEqual(['فروش 1404-05.csv', 'result.csv']);
});
