import { ApiError } from '@/core/client';
import type { Finding } from './types';

/**
 * What the server found wrong in one field or card, when it refused a form for that. Where a form asks for one thing `only`,
 * the server needn't name it.
 */
export function findingOf(failure: unknown, only?: string): Finding | undefined {
  if (!(failure instanceof ApiError) || failure.code !== 'field') return undefined;
  const { field } = failure.data;
  const key = typeof field === 'string' ? field : only;
  return key === undefined ? undefined : { key, text: failure.message };
}
