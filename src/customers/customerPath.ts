import { path } from '@/core/client';

/** Where the server keeps a customer; every read below it begins like this. */
export const customerPath = ({ ctype, id }: { ctype: string; id: number | string }): string =>
  path('customers', ctype, id);
