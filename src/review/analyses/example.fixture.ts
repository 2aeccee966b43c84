import type { Offer } from '../AnalysisOffer';

/** An offer with something of everything, for tests. */
export const exampleOffer: Offer = {
  products: ['Vextoral'],
  messages: ['Vextoral: ایمنی'],
  message_cats: ['safety'],
  message_ids: [3],
  objections: ['گران است'],
  objection_cats: ['price'],
  objection_products: ['Vextoral'],
  reactions: { Vextoral: 'مثبت' },
  mi: [{ topic: 'رقیب', detail: 'ارزان شد' }],
  followups: [{ action: 'ارسال مقاله', due_days: 0 }, { action: 'بردن نمونه' }],
  events: [{ title: 'جلسه بخش' }, { title: 'وبینار', type: 'وبینار' }],
  group_types: ['راندتیبل'],
  stated_ranks: [{ product: 'Vextoral', rank: 'A' }],
  stated_rank: 'B',
  medical: ['با وارفارین؟'],
  fixes: [{ heard: 'وکس', fixed: 'Vextoral' }],
  filled: ['products'],
  extra: { products: ['لیپیناب'], messages: [], objections: [], reactions: {} },
  warnings: [],
  missing: [],
};
