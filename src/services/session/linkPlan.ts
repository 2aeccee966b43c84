import { type Account, accountOf, canFieldWork, type Mode } from '@/core/client';

export interface LinkPlan {
  mode: Mode;
  href: string;
}

/** Oversight is a manager's work, also for one who is out as a rep. */
const OVERSIGHT: Record<string, string> = {
  '/oversight': '/admin',
  '/oversight/approvals': '/admin/approvals',
  '/oversight/compliance': '/admin/compliance',
  '/oversight/auto': '/admin/auto',
};

const inRepArea = (path: string) => /^\/(rep|grading|period)(\/|$)/.test(path);

/** Which mode and address a link inside the app asks for. */
export function linkPlan(link: string, account: Account | null | undefined, mode: Mode): LinkPlan {
  const [, path = '', query = '', fragment = ''] = /^([^?#]*)(?:\?([^#]*))?(#.*)?$/s.exec(link) ?? [];
  const pieces = query.split('&').filter(Boolean);
  const kept = pieces.filter((piece) => piece !== 'as' && !piece.startsWith('as='));
  const tail = (kept.length ? `?${kept.join('&')}` : '') + fragment;
  const root = path === '' || path === '/';
  const plan = (planned: Mode, address: string): LinkPlan => ({ mode: planned, href: address + tail });

  if (!account || !canFieldWork(account)) {
    if (!root || !account) return plan(mode, path || '/');
    return plan(mode, accountOf(account).role === 'rep' ? '/rep' : '/admin');
  }
  if (pieces.includes('as=rep')) return plan('rep', root ? '/rep' : path);
  const oversight = OVERSIGHT[path.replace(/\/$/, '')];
  if (oversight) return plan('manager', oversight);
  if (/^\/admin(\/|$)/.test(path)) return plan('manager', path);
  if (inRepArea(path)) return plan('rep', path);
  return plan(mode, root ? (mode === 'rep' ? '/rep' : '/admin') : path);
}
