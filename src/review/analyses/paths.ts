/** Read anew when an analysis was confirmed, changed, dismissed or asked for again. */
export const ANALYSIS_PATHS = [
  '/visits',
  '/rep/analyses',
  '/rep/home',
  '/followups',
  '/requests',
  '/activities',
  '/notifications',
  '/me',
  '/customers',
] as const;
