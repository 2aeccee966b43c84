import { type SentBiAnswer, wholeAnswer } from './BiAnswer';

test('a page is read in Persian digits, but asked for by the names that the server gave', () => {
  const sent = {
    view: 'team',
    context: { period: { key: '30', label: '30 روز اخیر' }, compare: { label: '30 روز پیش از آن' } },
    tiles: [{ metric: 'm1', label: 'پزشک با 3 ویزیت' }],
    blocks: [
      {
        kind: 'list',
        title: 'روند 12 هفته',
        items: [{ ref: 'doctor:1', title: 'پزشک', meta: '34 روز پیش' }],
      },
      { kind: 'dots', title: 'مهارت‌ها', items: [{ label: 'مرحله 2' }] },
      { kind: 'bullets', title: 'فروش', items: [{ label: 'Ostelin D3 1000' }, { label: 'قطره 30' }] },
    ],
  };
  const read = wholeAnswer(sent as unknown as SentBiAnswer);
  expect(read.context?.period).toEqual({ key: '30', label: '۳۰ روز اخیر' });
  expect(read.context?.compare.label).toBe('۳۰ روز پیش از آن');
  expect(read.tiles).toMatchObject([{ metric: 'm1', label: 'پزشک با ۳ ویزیت' }]);
  expect(read.blocks).toMatchObject([
    { title: 'روند ۱۲ هفته', items: [{ ref: 'doctor:1', meta: '۳۴ روز پیش' }] },
    { items: [{ label: 'مرحله 2' }] },
    // a product's name reads as it does everywhere
    { items: [{ label: 'Ostelin D3 1000' }, { label: 'قطره ۳۰' }] },
  ]);
});
