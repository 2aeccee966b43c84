import { soundsIn } from './pickSounds';

const found = (...files: [name: string, mime: string][]) => {
  const { sounds, hasOthers } = soundsIn(files.map(([name, mime]) => ({ uri: 'file:///x', name, mime })));
  return [sounds.map(({ f, kind }) => `${kind} ${f.name}`), hasOthers];
};

test('takes sounds by their type or ending, and tells when anything else was picked', () => {
  expect(found(['a', 'audio/mp4'], ['پیام.OPUS', 'application/octet-stream'], ['b', 'video/webm'])).toEqual([
    ['voice a', 'voice پیام.OPUS', 'voice b'],
    false,
  ]);
  expect(found(['voice.m4a (1)', 'application/octet-stream'], ['قیمت.pdf', 'application/pdf'])).toEqual([
    ['voice voice (1).m4a'],
    true,
  ]);
});
