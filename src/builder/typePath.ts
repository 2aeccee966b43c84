import { path } from '@/core/client';

export const typePath = (code: string, ...rest: string[]): string => path('admin', 'types', code, ...rest);

/** Read anew when a type was changed. */
export const TYPE_PATHS = ['/admin/types', '/meta'] as const;
