import type { Account } from '@/core/client';

export function greeting({ name, role }: Pick<Account, 'name' | 'role'>): string {
  const [first] = role === 'admin' ? [] : name.trim().split(/\s+/);
  return first ? `سلام ${first}، چطور کمک کنم؟` : 'چطور کمک کنم؟';
}
