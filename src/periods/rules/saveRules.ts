import { ApiError, api, sessionNumber } from '@/core/client';
import type { DoneReply } from '@/core/done';
import type { GradeRules, GradeRulesBody, GradeRulesData } from './GradeRules';

interface RulesSave {
  body: GradeRulesBody;
  /** The rules on which the form stands. */
  loaded: GradeRules;
}

const CHANGED =
  'قواعد در این میان عوض شده است. تغییر‌های تازه در صفحه آمد و آنچه شما نوشته‌اید مانده است؛ نگاه کنید و دوباره «ذخیره قواعد» را بزنید.';

/** The rules go back whole: they would undo a colleague's change that the form doesn't know yet. */
export async function saveRules({ body, loaded }: RulesSave): Promise<DoneReply> {
  const server = api.with({ session: sessionNumber() });
  const { rules: now } = await server.get<GradeRulesData>('/admin/grade-rules');
  const { apply_now: _, ...own } = body;
  // a try before this one may have arrived without an answer
  const known = [loaded, own].map((rules) => JSON.stringify(rules));
  if (!known.includes(JSON.stringify(now))) throw new ApiError(409, CHANGED);
  return server.put<DoneReply>('/admin/grade-rules', body);
}
