import { ratesOf, spokenRow } from './rates';

test('nothing over one to four cases becomes a percentage, on screen or read out', () => {
  for (let shown = 0; shown < 12; shown++)
    for (let rated = 0; rated <= shown; rated++)
      for (let part = 0; part <= rated; part++) {
        const counts = { shown, rated, useful: part, followed: part };
        const { rated: ofShown, useful, followed } = ratesOf(counts);
        const isFew = (count: number) => count > 0 && count < 5;
        for (const [rate, all] of [
          [ofShown, shown],
          [followed, shown],
          [useful, rated],
        ] as const) {
          expect(rate.text.includes('٪')).toBe(!isFew(all) && (all > 0 || rate !== useful));
          expect(rate.share === undefined).toBe(!rate.text.includes('٪'));
        }
        const percents = [useful, followed].filter(({ text }) => text.includes('٪')).length;
        expect(spokenRow('سارا', counts).split('٪')).toHaveLength(percents + 1);
      }
});

test.each([
  [{ shown: 4, rated: 2, useful: 1, followed: 1 }, ['۲ از ۴', '۱ از ۲', '۱ از ۴']],
  [{ shown: 20, rated: 0, useful: 0, followed: 7 }, ['۰٪', '—', '۳۵٪']],
  [{ shown: 0, rated: 0, useful: 0, followed: 0 }, ['۰٪', '—', '۰٪']],
])('%j', (counts, texts) => {
  const { rated, useful, followed } = ratesOf(counts);
  expect([rated, useful, followed].map(({ text }) => text)).toEqual(texts);
});
