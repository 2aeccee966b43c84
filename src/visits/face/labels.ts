import { fa } from '@/core/format';

/** What the user does at each step. */
export const STEP_FA: Partial<Record<string, string>> = {
  center: 'به دوربین نگاه کنید',
  left: 'سر را آرام به چپ بچرخانید',
  right: 'سر را آرام به راست بچرخانید',
  closer: 'گوشی را به صورت نزدیک‌تر کنید',
};

/** How a check ended. */
export const STATUS_FA: Partial<Record<string, string>> = {
  verified: 'تأیید شد',
  enrolled: 'ثبت شد',
  replaced: 'جایگزین شد',
  pending_enrollment: 'منتظر تأیید',
  mismatch: 'مطابقت ندارد',
  step_up: 'نیاز به حرکت',
  liveness_failed: 'حرکت دیده نشد',
  poor_quality: 'کیفیت پایین',
  no_face: 'چهره نبود',
  expired: 'منقضی',
  invalid_request: 'نامعتبر',
  declined: 'انصراف',
};

/** Similarity and liveness as they are written. */
export const scoreText = (score: number): string => fa(score.toFixed(2));
