import { Empty, ErrorView, Loading } from '@/core/status';
import type { ShownRep } from './useShownRep';

/** Stands where a rep's data would, while there is nobody to show: the team is being read, can't be, or is empty. */
export function NoRep({ shown }: { shown: ShownRep }) {
  if (shown.rid !== null) return null;
  if (shown.isTeamEmpty) return <Empty icon="account-group-outline" text="در تیم شما مدرپی نیست." />;
  if (shown.teamError) return <ErrorView error={shown.teamError} retry={shown.retryTeam} />;
  return <Loading />;
}
