import { fa, num } from '@/core/format';

export type RuleValue = boolean | number | string | null;

/** A rule by which the server decides in a manager's place, as it stands at one level. */
export interface AutoRule {
  key: string;
  label: string;
  /** Of `groups`. */
  group: string;
  help?: string | null;
  note?: string | null;
  /** "bool", "int", or a kind with `options`. */
  type: string;
  lo?: number | null;
  hi?: number | null;
  unit?: string | null;
  options?: { value: string; label: string }[] | null;
  /** In force here. */
  value?: RuleValue;
  value_fa?: string | null;
  editable?: boolean | null;
  /** Set at this level, not inherited. */
  own?: boolean | null;
  can_reset?: boolean | null;
  inherited_label?: string | null;
  inherited_fa?: string | null;
  updated_at?: string | null;
  source?: { level: string; label: string } | null;
  /** What others have set for it. */
  set_by?: RuleSetter[] | null;
  /** Managers can be kept from changing it, from here or from above. */
  lockable?: boolean | null;
  lock_here?: boolean | null;
  locked?: { level: string; label?: string | null; by?: string | null; at?: string | null } | null;
}

export interface RuleSetter {
  owner: string;
  owner_fa: string;
  by?: string | null;
  value_fa: string;
  at?: string | null;
  why?: string | null;
}

/** Which level a change is for. */
export interface RuleScope {
  scope: 'company' | 'line' | 'rep';
  scope_id: string;
}

/** The answer of `/admin/auto-rules`: all rules at one level. */
export interface AutoRulesData {
  target: { level: RuleScope['scope']; id: string; name?: string | null };
  /** At the company's level. */
  lines?: RuleLine[] | null;
  /** Titles, in the order of the cards. */
  groups: Record<string, string>;
  rules: AutoRule[];
  can_edit?: boolean | null;
  late_grace?: { active?: boolean | null; text: string } | null;
  preview?: RulePreview | null;
  /** What always goes to a manager. */
  fixed?: { label: string; why?: string | null }[] | null;
}

export interface RuleLine {
  id: number;
  name: string;
  reps: number;
  unit?: string | null;
}

/** What the rules of a level would have left to the manager in the last 30 days. */
export interface RulePreview {
  text?: string | null;
  by_kind?: Record<string, { label: string; after: number; before: number }> | null;
}

/** The body of `PUT /admin/auto-rules`. A lock leaves the value alone. */
export interface RuleChange extends RuleScope {
  key: string;
  /** Null: the inherited one again. */
  value: RuleValue;
  lock?: boolean;
}

export const inheritedLabel = ({ inherited_label }: AutoRule) => inherited_label || 'مقدار ارثی';

export function showValue(rule: AutoRule, value: RuleValue): string {
  if (value === null) return rule.inherited_fa ?? '';
  if (rule.type === 'bool') return value ? 'روشن' : 'خاموش';
  if (rule.type === 'int') return [num(Number(value)), rule.unit].filter(Boolean).join(' ');
  return rule.options?.find((option) => option.value === value)?.label ?? fa(value);
}

/** For whom a rule is locked, in words. */
export const lockPlace = ({ level, label }: NonNullable<AutoRule['locked']>): string =>
  level === 'line' ? `در ${label ?? ''}` : level === 'rep' ? 'برای این مدرپ' : 'برای همه شرکت';
