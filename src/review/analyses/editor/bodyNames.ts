import type { FieldNames } from '@/core/newest';
import type { AnalysisBody } from '@/visits/sending';

const listed = (label: string) => (texts: readonly string[]) => `${label}: ${texts.join('، ') || '—'}`;

/** What only stands beside something else. */
const unsaid = () => '';

export const bodyNames: FieldNames<AnalysisBody> = {
  products: listed('محصولات'),
  messages: listed('پیام‌ها'),
  message_cats: unsaid,
  message_ids: unsaid,
  objections: listed('اعتراض‌ها'),
  objection_cats: unsaid,
  objection_products: unsaid,
  reactions: () => 'واکنش پزشک',
  reaction: unsaid,
  summary: 'خلاصه',
  mi: () => 'اطلاعات بازار',
  followups: () => 'پیگیری‌ها',
  medical_questions: listed('پرسش‌های علمی'),
  request_medical: unsaid,
  event_requests: unsaid,
  proposals: () => 'درخواست‌های پیشنهادی',
  request_rank: unsaid,
};

/** Messages, objections and reactions are each about one of the products. */
export const PRESENTED = [
  'products',
  'messages',
  'message_cats',
  'message_ids',
  'objections',
  'objection_cats',
  'objection_products',
  'reactions',
  'reaction',
] as const satisfies (keyof AnalysisBody)[];
