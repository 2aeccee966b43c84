import { path } from '@/core/client';

/** Read anew when a form was changed, or who sees the scores. */
export const PATHS = ['/admin/eval-forms', '/coaching', '/visits'] as const;

/** Here and not in a component: the compiler leaves out whoever holds such a template. */
export const formPath = (code: string) => path`/admin/eval-forms/${code}`;
