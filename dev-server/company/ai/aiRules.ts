import { addDays, isoDay } from '@/core/format';

/** What the company adds to the rules of its AI. */
export interface AiRules {
  /** Of the rules in force; grows with each change. */
  version: number;
  rules: string[];
  updated_at: string | null;
  /** The person who changed them last. */
  by: string | null;
}

export const makeAiRules = (people: { id: string; username: string }[]): AiRules => ({
  version: 14,
  rules: [
    'درباره قیمت فقط به فهرست قیمت مصوب ماه ارجاع دهید.',
    'نام رقیب را فقط وقتی ببرید که مدرپ خودش آن را آورده باشد.',
    'Use the Persian brand name, and the generic name in brackets.',
  ],
  updated_at: `${addDays(isoDay(), -12)}T10:25:00`,
  by: people.find(({ username }) => username === 'admin')?.id ?? null,
});
