import { when } from '@/core/format';
import type { AiRulesData } from './AiRulesData';

/** Who changed the rules last; it stands behind another sentence. */
export function changeNote({ rules_row, rules_by }: AiRulesData): string {
  if (!rules_row?.updated_at) return '';
  return ` آخرین تغییر: ${when(rules_row.updated_at)}${rules_by?.name ? ` | ${rules_by.name}` : ''}`;
}
