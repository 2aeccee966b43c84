/** What shows otherwise once work was handed over or taken back. */
export const DELEGATION_PATHS = ['/delegations', '/me'] as const;
