/**
 * Whether a page is open to somebody. Delegates are reps: the managers' pages are closed to them, and the calendar, the
 * map and the month's plan show them their own work, whoever the address names.
 */
export function isOffered(role: string, href: string): boolean {
  if (role !== 'rep') return true;
  const [path = '', query = ''] = href.split('?');
  if (/^\/admin(\/|$)/.test(path)) return false;
  return !/^\/(plan|calendar|map)$/.test(path) || !/(^|&)rep=/.test(query);
}
