import { render, screen } from '@testing-library/react-native';
import { useMeta } from '@/core/reads';
import { light } from '@/core/theme/palette';
import { Ranks, type ReviewedVisit, SourceBadge, StatusBadge, ValidBadge } from '.';

jest.mock('@/core/reads', () => ({ useMeta: jest.fn(() => ({ data: undefined })) }));

/** Every badge on screen as its text and colour. */
const badges = () =>
  screen.queryAllByText(/./).map((text) => {
    const color = text.props.style.flat().find((style?: { color?: string }) => style?.color).color;
    const tone = Object.entries(light).find(([, value]) => value === color)?.[0];
    return `${text.props.children.replace(/\s+/g, ' ')} (${tone})`;
  });

const onTheSpot: ReviewedVisit = { valid: true, lat: 32.6, source: 'app', vtype: 'in_person' };

test.each<[string, Partial<ReviewedVisit>, string[]]>([
  ['valid', {}, ['معتبر (green)']],
  ['not valid', { valid: false }, ['نامعتبر (red)']],
  ['rejected', { review: 'rejected' }, ['نامعتبر (red)']],
  ['approved by a rule', { review: 'auto' }, ['تأیید خودکار (teal)']],
  [
    'approved without a position',
    { review: 'approved', lat: null },
    ['تأیید مدیر (green)', 'بدون موقعیت (amber)'],
  ],
  ['pending, late', { review: 'pending', late: true, lat: null }, ['ثبت با تأخیر | منتظر تأیید (amber)']],
  ['pending, mocked', { review: 'pending', trust: 'mocked' }, ['موقعیت ساختگی | منتظر تأیید (amber)']],
  ['pending, no position', { review: 'pending', lat: null }, ['بدون موقعیت | منتظر تأیید (amber)']],
  [
    'pending, off time',
    { review: 'pending', off_time: '۲۲:۱۰' },
    ['خارج از زمان تعیین‌شده | منتظر تأیید (amber)'],
  ],
  ['pending, elsewhere', { review: 'pending' }, ['مغایرت موقعیت | منتظر تأیید (amber)']],
  ['customer absent', { absent: true, lat: null }, ['عدم حضور (muted)', 'معتبر (green)']],
])('a visit: %s', (_, state, expected) => {
  render(<ValidBadge v={{ ...onTheSpot, ...state }} />);
  expect(badges()).toEqual(expected);
});

test('a status takes its name from the server when it has one, its colour never', () => {
  const all = () => (
    <>
      <StatusBadge s="approved" />
      <StatusBadge s="open" />
      <StatusBadge s="archived" />
      <StatusBadge s="" />
    </>
  );
  render(all());
  expect(badges()).toEqual(['تأییدشده (green)', 'باز (amber)', 'archived (muted)']);
  jest.mocked(useMeta).mockReturnValue({ data: { labels: { status: { approved: 'پذیرفته' } } } } as never);
  screen.rerender(all());
  expect(badges()[0]).toBe('پذیرفته (green)');
});

test('sources and grades', () => {
  render(
    <>
      <SourceBadge s="bale" />
      <SourceBadge s={null} />
      <Ranks d={{ badge: 'KOL', rank: 'A' }} />
      <Ranks d={{ badge: '', rank: 'B' }} />
      <Ranks d={{}} />
    </>,
  );
  expect(badges()).toEqual([
    'بات بله (قدیم) (teal)',
    'سابقه (muted)',
    '\u2066KOL\u2069 (red)',
    '\u2066B\u2069 (blue)',
  ]);
});
