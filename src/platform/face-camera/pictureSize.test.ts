import { pictureSize } from './pictureSize';

test.each([
  [['4000x3000', '1280x720', '640x480', '720x480', '352x288'], '640x480'],
  [['480x640', '640x480'], '480x640'],
  [['352x288', 'Photo', ''], undefined],
  [[], undefined],
])('of %j a face is taken at %s', (sizes, expected) => {
  expect(pictureSize(sizes)).toBe(expected);
});
