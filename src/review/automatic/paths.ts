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

/** Not written out in the component: the compiler leaves as it is whatever holds a template with a tag. */
export const decisionPath = (id: number) => path('admin', 'auto-decisions', id);
