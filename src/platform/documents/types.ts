import type { LocalFile } from '@/platform/files/types';

/** Files of these media types ("image/*"), copied into the cache. A closed dialog gives none. */
export type PickDocuments = (types: string[]) => Promise<LocalFile[]>;
