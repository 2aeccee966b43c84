import { wholeTeam } from './wholeTeam';

test('figures that come as texts can be added up, and a day without a plan keeps its place', () => {
  const rep = { id: 105, name: 'سارا احمدی' };
  const answer = {
    ...{ days: [], prev: '', next: '' },
    team: { rate: '0.9', done: '841', missed: '84', unplanned: '0' },
    rows: [null, { rep, cells: [{ planned: '2', done: '3' }, null, { planned: 1, leave: true }] }],
  };
  expect(wholeTeam(answer as never)).toMatchObject({
    team: { rate: 0.9, done: 841, missed: 84, unplanned: 0 },
    rows: [{ rep, cells: [{ planned: 2, done: 3 }, null, { planned: 1, leave: true }] }],
  });
});
