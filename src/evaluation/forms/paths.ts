import { path } from '@/core/client';

/** Read anew when a form was changed, or who sees the scores. */
export const PATHS = ['/admin/eval-forms', '/coaching', '/visits'] as const;

export const formPath = (code: string) => path('admin', 'eval-forms', code);
