/** The queue of all that is decided on analyses: one card is sent before all are, so that none is sent twice. */
export const ANALYSES = 'analyses';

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
