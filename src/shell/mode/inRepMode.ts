import type { Account } from '@/core/client';

/** Whether this is how the session shows a manager who works as a rep. */
export const inRepMode = (user: Account | null) => user?.real_role === 'manager';
