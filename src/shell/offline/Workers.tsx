import { useEffect, useState } from 'react';
import { KeepFresh, NetRecovery } from '@/core/reads';
import { KeepDefs } from '@/records/definitions';
import { RecordsOffline } from '@/records/form/outbox';
import { useAuth } from '@/services/session';
import { VisitOutbox } from '@/visits/drafts';
import { RepOffline } from './RepOffline';

/** So long the first screen has the phone for itself. */
const HEAD_START_MS = 2000;

/** Once for each run of the app: the next account or mode finds them at work. */
let haveBegun = false;

/**
 * What runs beside the screens while somebody is signed in, a line for each worker. All of them draw nothing, and begin
 * anew with each account and mode.
 */
export function Workers() {
  const [begin, setBegin] = useState(haveBegun);
  useEffect(() => {
    const timer = setTimeout(() => {
      haveBegun = true;
      setBegin(true);
    }, HEAD_START_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    <>
      {/* at once: a screen that failed at the start is read again as soon as the server answers */}
      <NetRecovery />
      {begin && <LaterWorkers />}
    </>
  );
}

function LaterWorkers() {
  const { user, canSwitch } = useAuth();
  return (
    <>
      <KeepFresh />
      <KeepDefs />
      <RecordsOffline />
      {user?.role === 'rep' && <RepOffline />}
      {/* what a manager recorded in rep mode goes out in the other one too */}
      {user?.role !== 'rep' && canSwitch && <VisitOutbox />}
    </>
  );
}
