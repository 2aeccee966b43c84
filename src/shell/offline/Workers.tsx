import { KeepFresh, NetRecovery } from '@/core/reads';
import { KeepDefs } from '@/records/definitions';
import { RecordsOffline } from '@/records/form/outbox';
import { useAuth } from '@/services/session';
import { VisitOutbox } from '@/visits/drafts';
import { RepOffline } from './RepOffline';

/**
 * What runs beside the screens while somebody is signed in, a line for each worker. All of them draw nothing, and begin
 * anew with each account and mode.
 */
export function Workers({ begin }: { begin: boolean }) {
  return (
    <>
      {/* at once: a screen that failed at the start is read again as soon as the server answers */}
      <NetRecovery />
      {/* and a page to which somebody comes back within the first seconds */}
      <KeepFresh />
      {begin && <LaterWorkers />}
    </>
  );
}

function LaterWorkers() {
  const { user, canSwitch } = useAuth();
  return (
    <>
      <KeepDefs />
      <RecordsOffline />
      {user?.role === 'rep' && <RepOffline />}
      {/* what a manager recorded in rep mode goes out in the other one too */}
      {user?.role !== 'rep' && canSwitch && <VisitOutbox />}
    </>
  );
}
