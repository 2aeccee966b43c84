/** How a customer is called: some doctors' names begin with their title, others don't. */
export const titleOf = ({ ctype, name }: { ctype: string; name: string | null }): string =>
  ctype === 'doctor' && !name?.startsWith('دکتر') ? ['دکتر', name].filter(Boolean).join(' ') : (name ?? '');
