import { marksOf, peopleOf } from './people';

jest.mock('../definitions/keeper', () => ({}));

test.each(['12', '۱2', '۱۲'])('the count %s, as a keypad writes it, is the stored one', (others) => {
  expect(marksOf({ rows: [], others })).toEqual(marksOf(peopleOf({ rows: [], counts: { others: 12 } })));
});
