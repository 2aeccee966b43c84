/*
 * Shows managers the rules for the AI and lets an admin replace the company's own part of them.
 * The base rules are fixed in the code and can't be edited through these calls; the company's text
 * lives on company.aiRules with its version, time and editor, which the PUT writes and the GET
 * reads.
 */
import { z } from 'zod';
import type { AiRulesData } from '@/analytics/rules/AiRulesData';
import { keptRules } from '@/analytics/rules/rulesText';
import { localStampSeconds } from '@/core/format';
import { isRep } from '../../company/people/people';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';

const BASE = [
  'فقط از داده‌هایی پاسخ دهید که کاربر اجازه دیدنشان را دارد.',
  'هیچ ادعایی درباره اثربخشی جز پیام‌های مصوب نیاورید.',
  'هدیه، تخفیف یا هر مشوق دیگری برای نسخه‌نویسی پیشنهاد نکنید.',
  'نام و بیماری هیچ بیماری را ننویسید؛ اگر در پرسش آمده است، به واحد پزشکی ارجاع دهید.',
  'پیوندی نسازید که در منابع نیست.',
];

/** The rules that go out with every request to the AI. */
export const aiRules: Feature = ({ call, company }) => {
  call('GET /admin/ai-rules', {}, (viewer): AiRulesData => {
    if (isRep(viewer)) throw new Refusal(403, 'این بخش برای مدیران است.');
    const { version, rules, updated_at, by } = company.aiRules;
    // The editor is stored as an id only. If nobody has that id, rules_by is left out instead of
    // being sent empty.
    const person = company.people.find(({ id }) => id === by);
    return {
      policy_version: version,
      base_rules: BASE.map((text) => ({ text })),
      company_rules: rules,
      ...(updated_at && { rules_row: { updated_at } }),
      ...(person && { rules_by: { name: person.name } }),
    };
  });

  const body = z.strictObject({ rules: z.string() });
  call('PUT /admin/settings/rules', { body }, ({ body: { rules }, person }) => {
    // Narrower than reading, which is open to everyone who isn't a rep.
    if (person.role !== 'admin') throw new Refusal(403, 'ویرایش این قواعد با ادمین است.');
    // The whole record is replaced, so text, version, time and editor change together. The version
    // rises with each save, even when the text is the same.
    company.aiRules = {
      version: company.aiRules.version + 1,
      rules: keptRules(rules),
      updated_at: localStampSeconds(Date.now()),
      by: person.id,
    };
    return { message: 'قواعد ذخیره شد و از همین حالا اعمال می‌شود.' };
  });
};
