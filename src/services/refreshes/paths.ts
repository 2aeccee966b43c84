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

/** After a record of any type has reached the server. */
export const RECORD_PATHS = [...PLAN_PATHS, '/activities', '/records', '/requests'] as const;

/** After a change to an event. */
export const ACTIVITY_PATHS = [
  '/activities',
  '/records',
  '/rep/home',
  '/calendar',
  '/admin/calendar',
  '/admin/approvals',
] as const;

/** After a manager's decision. */
export const DECISION_PATHS = [
  '/admin/approvals',
  '/me',
  '/admin/home',
  '/admin/selections',
  '/admin/periods',
  '/visits',
  '/activities',
  '/records',
  '/requests',
  '/calendar',
] as const;
