import { evenLines } from './evenLines';

const lines = (widths: number[], room: number) =>
  evenLines(widths, (width) => width, room, 4).map(({ length }) => length);

test.each([
  ['all in one line', [50, 50, 50], 158, [3]],
  ['none alone under a full line', [80, 80, 80, 80], 260, [2, 2]],
  ['the longer line first', [60, 60, 60, 60, 60, 60, 60], 260, [4, 3]],
  ['one a line, where no two have room', [200, 200, 200], 260, [1, 1, 1]],
  ['nothing', [], 260, []],
])('%s', (_, widths, room, expected) => {
  expect(lines(widths, room)).toEqual(expected);
});
