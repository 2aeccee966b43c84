import { NetRecovery } from '@/core/reads';

/** What runs beside the screens while somebody is signed in; begins anew with each account and mode. */
export const Workers = () => <NetRecovery />;
