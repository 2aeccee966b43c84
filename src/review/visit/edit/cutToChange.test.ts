import { cutToChange } from './cutToChange';

const words = (count: number) => Array.from({ length: count }, (_, at) => `کلمه${at}`).join(' ');

test('long texts are cut to where they differ, short ones stay', () => {
  expect(cutToChange('خوب', 'خیلی خوب')).toEqual(['خوب', 'خیلی خوب']);

  const [old, next] = cutToChange(`${words(60)} مثبت ${words(60)}`, `${words(60)} منفی ${words(60)}`);
  expect(old).toMatch(/^…کلمه\d+ .*کلمه59 مثبت .*…$/);
  expect(next).toMatch(/^…کلمه\d+ .*کلمه59 منفی .*…$/);
  expect(old.length).toBeLessThan(100);

  expect(cutToChange('', words(60))).toEqual(['', expect.stringMatching(/^کلمه0 .*…$/)]);
});
