import { type FlaggedVisit, overdueFirst } from './ComplianceQueue';

const visit = (id: number, checkin: string, ...types: string[]) =>
  ({ id, checkin, compliance: types.map((type) => ({ type })) }) as FlaggedVisit;

test('what had to be reported within a day comes first, and nothing else changes its place', () => {
  const rows = [
    visit(1, '2026-05-04T11:00', 'adverse_event'),
    visit(2, '2026-05-02T09:00', 'off_label'),
    visit(3, '2026-05-03T08:59:30', 'off_label', 'quality_complaint'),
    visit(4, '2026-05-03T10:00', 'adverse_event'),
    visit(5, '2026-05-03', 'adverse_event'),
  ];
  expect(overdueFirst(rows, '2026-05-04T09:30').map(({ id }) => id)).toEqual([3, 5, 1, 2, 4]);
});
