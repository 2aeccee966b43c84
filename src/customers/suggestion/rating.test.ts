import { type Complaint, canComplain, ratingOf, ratingText } from './rating';

test.each<[Complaint, string | null]>([
  [{ reason: null, note: ' ' }, null],
  [{ reason: 'سایر', note: '' }, null],
  [{ reason: 'سایر', note: 'دیر بود' }, 'مفید نبود: دیر بود'],
  [{ reason: null, note: ' دیر بود ' }, 'مفید نبود: دیر بود'],
  [{ reason: 'تکراری', note: '' }, 'مفید نبود: تکراری'],
  [{ reason: 'تکراری', note: 'دیر بود' }, 'مفید نبود: تکراری؛ دیر بود'],
])('%j', (complaint, text) => {
  expect(canComplain(complaint) ? ratingText(ratingOf(complaint)) : null).toBe(text);
});
