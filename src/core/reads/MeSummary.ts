import type { Account } from '@/core/client';

/** The answer of `/me`. A missing count is 0. */
export interface MeSummary {
  user: Account;
  /** Oversight work that was delegated to the user, with how much of each kind waits. */
  caps?: Record<string, number>;
  /** A manager's product lines. */
  lines?: { id: number; name: string }[];
  pending_n?: number;
  compliance_n?: number;
  unread_n?: number;
}
