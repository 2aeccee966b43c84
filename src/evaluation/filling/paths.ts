import { path } from '@/core/client';

/** Read anew when an evaluation was saved or acknowledged, or its double visit confirmed or rejected. */
export const EVAL_PATHS = [
  '/visits',
  '/coaching',
  '/rep/home',
  '/admin/home',
  '/admin/approvals',
  '/me',
  '/notifications',
  '/followups',
] as const;

export const visitPath = (id: number) => path('visits', id);
