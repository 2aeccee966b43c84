import { path } from '@/core/client';

/** Read anew when a decision of the rules was checked or reversed. */
export const AUTO_PATHS = [
  '/admin/auto-decisions',
  '/admin/home',
  '/admin/approvals',
  '/me',
  '/visits',
  '/requests',
  '/activities',
  '/calendar',
  '/period',
  '/plan',
] as const;

/** Here and not in a component: the compiler leaves out whoever holds such a template. */
export const decisionPath = (id: number) => path`/admin/auto-decisions/${id}`;
