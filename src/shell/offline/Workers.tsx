import { KeepFresh, NetRecovery } from '@/core/reads';
import { KeepDefs } from '@/records/definitions';
import { useAuth } from '@/services/session';
import { queues } from './queues';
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
  const session = useAuth();
  return (
    <>
      <KeepDefs />
      {queues.map(({ worker }) => worker(session))}
      {session.user?.role === 'rep' && <RepOffline />}
    </>
  );
}
