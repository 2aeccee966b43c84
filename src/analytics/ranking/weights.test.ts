import { isUnsaved, readWeights, typedWeight, weightTexts } from './weights';

test('weights of up to two decimals that make 100 reopen valid and unchanged', () => {
  let seed = 33;
  const upTo = (most: number) => {
    seed = (seed * 48_271) % 2_147_483_647;
    return seed % (most + 1);
  };
  for (let nth = 0; nth < 500; nth++) {
    let left = 10_000;
    const weights = Object.fromEntries(
      Array.from({ length: 1 + upTo(6) }, (_, at, last = upTo(left)) => {
        left -= last;
        return [`c${at}`, last / 100];
      }),
    );
    weights.rest = left / 100;
    const texts = weightTexts(weights, weights);
    expect(readWeights(texts)).toMatchObject({ weights, valid: true });
  }
});

test.each([
  [['۳۳٫۳', '۳۳٫۳', '۳۳٫۴'], true],
  [['33.33', '33,33', '۳۳٫۳۴'], true],
  [['99.995'], true],
  [['33', '33', '33'], false],
  [['99.99'], false],
  [['100.5', '-0.5'], false],
  [['100', ''], false],
  [['1.0.0', '99'], false],
])('%j may be saved: %s', (texts, valid) => {
  expect(readWeights(Object.fromEntries(texts.map((text, at) => [at, text]))).valid).toBe(valid);
});

test('no third decimal is typed that the next opening would drop', () => {
  expect(typedWeight('۳۳٫۳۳۳')).toBe('33٫33');
  expect(typedWeight('33.')).toBe('33.');
});

test('weights that were saved count as saved, whether or not the answer came', () => {
  const [begun, typed] = [
    { visits: '۳۰', cover: '۷۰' },
    { visits: '۲۵٫۵۰', cover: '۷۴٫۵' },
  ];
  expect(isUnsaved(begun, begun, begun)).toBe(false);
  expect(isUnsaved(typed, begun, begun)).toBe(true);
  expect(isUnsaved(typed, begun, { visits: '۲۵٫۵', cover: '۷۴٫۵' })).toBe(false);
  // a colleague's weights are no change of this user
  expect(isUnsaved(begun, begun, { visits: '۱۰', cover: '۹۰' })).toBe(false);
});
