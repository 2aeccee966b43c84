import { render, screen } from '@testing-library/react-native';
import { TargetKpi, targetDone, targetShare, targetSub, type VisitTarget } from '.';

const NO_LIST = 'بدون هدف ویزیت: فهرستی برای ویزیت ندارد';

/** As the server writes them: a basis that is null and one that isn't there are two things. */
const rows: [json: string, done: number, share: number, sub: string, tile: string[]][] = [
  ['{"visits":20,"target":30,"target_done":12}', 20, 20 / 30, '', ['۲۰', '/ ۳۰']],
  ['{"visits":20}', 20, 1, '', ['۲۰']],
  ['{"visits":9,"target":30,"target_basis":null}', 9, 0.3, NO_LIST, ['۹', NO_LIST]],
  ['{"visits":9,"target":30,"target_done":6,"target_basis":null}', 6, 0.2, NO_LIST, ['۹', NO_LIST]],
  ['{"visits":14,"target":30,"target_done":9,"target_basis":""}', 9, 0.3, NO_LIST, ['۹', '/ ۳۰', NO_LIST]],
  ['{"visits":14,"target":0,"target_done":9,"target_basis":"grade"}', 9, 1, '', ['۱۴']],
  [
    '{"visits":133,"target":120,"target_done":null,"target_basis":"capacity","target_basis_fa":"ظرفیت ماهانه","target_other":5,"over_capacity":13}',
    133,
    133 / 120,
    'ظرفیت ماهانه؛ ۱۳ ویزیت بیش از ظرفیت',
    ['۱۳۳', '/ ۱۲۰', 'ظرفیت ماهانه؛ ۱۳ ویزیت بیش از ظرفیت'],
  ],
  [
    '{"visits":44,"target":50,"target_done":40,"target_basis":"selection","target_other":4,"over_capacity":0}',
    40,
    0.8,
    '۴ ویزیت دیگر',
    ['۴۰', '/ ۵۰', '۴ ویزیت دیگر'],
  ],
];

test.each(rows)('%s', (json, done, share, sub, tile) => {
  const k: VisitTarget = JSON.parse(json);
  expect(targetDone(k)).toBe(done);
  expect(targetShare(k)).toBeCloseTo(share, 10);
  expect(targetSub(k)).toBe(sub);
  render(<TargetKpi k={k} label="ویزیت" />);
  const texts = screen.getAllByText(/[^‎‏]/).map(({ children }) => children.join(''));
  expect(texts.map((text) => text.replace(/[\u200e\u200f\u2066-\u2069]/g, ''))).toEqual(['ویزیت', ...tile]);
});

test('a tile tells its own line behind the basis, and the change of what counts', () => {
  const k = {
    visits: 50,
    target: 60,
    target_done: 30,
    target_basis: 'grade',
    target_basis_fa: 'فهرست پزشکان',
  };
  render(<TargetKpi k={k} label="ویزیت" extra="ظرفیت ۱۲۰" prevDone={20} />);
  screen.getByText('فهرست پزشکان؛ ظرفیت ۱۲۰');
  screen.getByText('▲ ۵۰٪ از دوره قبل');
  screen.rerender(<TargetKpi k={{ visits: 5 }} label="ویزیت" extra="ظرفیت ۱۲۰" />);
  screen.getByText('ظرفیت ۱۲۰');
  expect(screen.queryByText(/دوره قبل/)).toBeNull();
});
