/** What a change reads anew: every cached read whose path begins with one of these. */

/** After a change to a rep's plan. */
export const PLAN_PATHS = [
  '/calendar',
  '/map',
  '/near',
  '/rep/home',
  '/admin/calendar',
  '/admin/approvals',
  '/admin/home',
  '/me',
] as const;
