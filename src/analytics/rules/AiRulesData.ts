/** The answer of `/admin/ai-rules`: what goes out with every request to the AI. */
export interface AiRulesData {
  policy_version?: string | number | null;
  /** The same for every company. */
  base_rules: { text: string }[];
  /** The company's own. */
  company_rules: string[];
  /** When they were last changed, and by whom. */
  rules_row?: { updated_at: string } | null;
  rules_by?: { name: string } | null;
}
