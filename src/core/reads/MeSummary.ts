import type { Account } from '@/core/client';

/** The answer of `/me`. A missing count is 0; whatever is missing may also come as null. */
export interface MeSummary {
  user: Account;
  /** Oversight work that was delegated to the user, with how much of each kind waits. */
  caps?: Record<string, number> | null;
  /** A manager's product lines. */
  lines?: { id: number; name: string }[] | null;
  pending_n?: number | null;
  compliance_n?: number | null;
  unread_n?: number | null;
}
