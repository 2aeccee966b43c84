/** What a change to a round reads anew. */
export const ROUND_PATHS = ['/admin/grading', '/grading'] as const;
