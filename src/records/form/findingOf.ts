import { ApiError } from '@/core/client';
import type { Finding } from './types';

/** What the server found wrong in one field or card, when it refused a form for that. */
export function findingOf(failure: unknown): Finding | undefined {
  if (!(failure instanceof ApiError) || failure.code !== 'field') return undefined;
  const { field } = failure.data;
  return typeof field === 'string' ? { key: field, text: failure.message } : undefined;
}
