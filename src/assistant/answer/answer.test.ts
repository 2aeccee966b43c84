import { type AnswerLine, answerLines } from './answerLines';
import { sourcePage } from './sourcePage';

const short = (line: AnswerLine) =>
  line.kind === 'blank'
    ? ''
    : line.kind === 'plain'
      ? line.heading
        ? `# ${line.text}`
        : line.text
      : `${line.marker} ${line.text}`;

test.each([
  ['- یک', '• یک'],
  ['  * دو', '• دو'],
  ['-بی‌فاصله', '-بی‌فاصله'],
  ['3) سه', '۳. سه'],
  ['۱۲. دوازده', '۱۲. دوازده'],
  ['123. زیاد', '123. زیاد'],
  ['   ', ''],
  ['نتیجه: ', '# نتیجه: '],
  [`${'ا'.repeat(58)}:`, `# ${'ا'.repeat(58)}:`],
  [`${'ا'.repeat(59)}:`, `${'ا'.repeat(59)}:`],
  ['**متن** #1', '**متن** #1'],
])('the line %j', (line, drawn) => {
  expect(answerLines(`${line}\r\n${line}`).map(short)).toEqual([drawn, drawn]);
});

const doctor = { pathname: '/customer/[ctype]/[cid]', params: { ctype: 'doctor', cid: '5' } };

test.each([
  ['پیگیری‌های ویزیت', '/rep/followups', '/visits'],
  ['پایبندی', null, '/admin/calendar'],
  ['مشخصات پزشک', doctor, null],
  ['پرونده ویزیت', doctor, '/visits'],
  ['آمار', '/rep', '/admin/reps'],
  ['گزارش فصل', null, null],
  ['mi', null, null],
])('the source %s', (label, rep, manager) => {
  expect(sourcePage(label, true, 'doctor:5')).toEqual(rep);
  expect(sourcePage(label, false, 'doctor:5')).toEqual(manager);
});

test('without a whole customer a rep is led to the customers', () => {
  expect(['', 'doctor', 'doctor:'].map((customer) => sourcePage('پزشک', true, customer))).toEqual(
    Array(3).fill('/rep/customers'),
  );
});
