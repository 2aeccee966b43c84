import type { ChatScope } from '../conversation/types';

/** What the address of the assistant carries; every part is empty where it is missing. */
export interface ChatAddress extends ChatScope {
  period: string;
  /** Is asked as soon as the conversation is there. */
  q: string;
}

/** Turns to another conversation: what isn't named is empty. */
export type ChangeScope = (scope: Partial<ChatScope>) => void;

type Given = Partial<Record<string, string | string[]>>;

export function readAddress(given: Given): ChatAddress {
  const text = (name: keyof ChatAddress) => [given[name]].flat()[0] ?? '';
  return {
    customer: text('customer'),
    rep: text('rep'),
    about: text('about'),
    topic: text('topic'),
    period: text('period'),
    q: text('q'),
  };
}

/** Whom or what a manager asks about. */
export type TopicKind = 'team' | 'rep' | 'customer' | 'product' | 'area';

export function topicKind({ customer, topic, rep }: ChatScope): TopicKind {
  if (customer) return 'customer';
  if (topic.startsWith('product:')) return 'product';
  if (/^(line|province):/.test(topic)) return 'area';
  return rep ? 'rep' : 'team';
}

const ABOUT: Record<string, string> = {
  visit: 'مثلاً: چه چیزی از این ویزیت باید پیگیری شود؟',
  nba: 'مثلاً: چرا این محصول پیشنهاد شده است؟',
  report: 'مثلاً: عدد خلاصه از کدام منبع آمده است؟',
};

/** An example of what can be asked here. */
export function exampleQuestion(scope: ChatScope, isRep: boolean): string {
  const { about, customer } = scope;
  if (about) return ABOUT[about.split(':')[0] ?? ''] ?? 'مثلاً: داده پشت نکته دوم چیست؟';
  if (isRep)
    return customer
      ? 'مثلاً: اگر پزشک بپرسد چرا نسخه داخلی نه، چه بگویم؟'
      : 'مثلاً: امروز اول به کدام پزشک سر بزنم؟';
  if (customer) return 'مثلاً: آخرین ویزیت تیم با این مشتری چه بود؟';
  return topicKind(scope) === 'product'
    ? 'مثلاً: رایج‌ترین اعتراض به این محصول چیست؟'
    : 'مثلاً: کدام مدرپ‌ها از هدف عقب‌اند و چرا؟';
}
