import type { Account } from '@/core/client';

/** The server may know no name. */
export function greeting({ name, role }: { name?: string | null; role: Account['role'] }): string {
  const [first] = role === 'admin' ? [] : (name ?? '').trim().split(/\s+/);
  return first ? `سلام ${first}، چطور کمک کنم؟` : 'چطور کمک کنم؟';
}
