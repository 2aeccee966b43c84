import { type ApiError, api, hasStayed, isOffline, leavesOpen, path, sessionNumber } from '@/core/client';
import { useOneAtATime } from '@/core/controls';
import { type DoneReply, useDoneToast } from '@/core/done';
import { getCheckinProof, LocationError } from '@/core/location';
import { useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import { type Finding, findingOf } from '@/records/form';
import type { HoldBody } from '@/records/RecordDetail';
import { ACTIVITY_PATHS, type AskReason, withReason } from '@/services/refreshes';

/** What goes to the server, except for where the phone is and why. */
export type HoldReport = Omit<HoldBody, 'lat' | 'lng' | 'accuracy' | 'trust' | 'reason'>;

interface HoldOptions {
  id: number;
  /** Whether anybody asks where the phone is. */
  takesLocation: boolean;
  ask: AskReason;
  /** The server has refused a field, or the attendance. Answers whether the page shows that. */
  onRefusal: (finding: Finding) => Promise<boolean>;
  onHeld: () => void;
  /** No answer came: the event may be held all the same. */
  onUnsure: () => void;
}

const REASON = {
  asks: ({ code }: ApiError) => code === 'reason_far',
  titleOf: ({ data: { title } }: ApiError) => (typeof title === 'string' ? title : ''),
};

const NOWHERE = { lat: null, lng: null, accuracy: null, trust: null };

/** Records that an event was held, and where the phone was. */
export function useHold(
  options: HoldOptions,
): [busy: boolean, hold: (report: () => Promise<HoldReport>) => void] {
  const { id, takesLocation, ask, onRefusal, onHeld, onUnsure } = options;
  const toast = useToast();
  const doneToast = useDoneToast();
  const [busy, run] = useOneAtATime();
  const post = useAction(
    ({ body, session }: { body: HoldBody; session: number }) =>
      api.with({ session }).post<DoneReply>(path('records', id, 'hold'), body),
    { invalidate: ACTIVITY_PATHS, refreshWhenUnsure: true },
  );

  /** Where the phone can't tell, the event is held all the same. */
  async function position(session: number) {
    if (!takesLocation) return NOWHERE;
    try {
      const { lat, lng, accuracy, trust } = await getCheckinProof();
      return { lat, lng, accuracy, trust };
    } catch (error) {
      if (!(error instanceof LocationError)) throw error;
      if (sessionNumber() === session) toast(error.message, 'amber');
      return NOWHERE;
    }
  }

  /** Null when the server wants a reason and gets none. It asks as often as it isn't content. */
  const send = (body: HoldBody, session: number): Promise<DoneReply | null> =>
    withReason(
      (reason) => (reason ? send({ ...body, reason }, session) : post.mutateAsync({ body, session })),
      ask,
      'علت',
      REASON,
    );

  async function hold(report: () => Promise<HoldReport>) {
    // the permission, the position and the reason may take minutes
    const session = sessionNumber();
    const wasOffline = isOffline();
    try {
      const [own, where] = await Promise.all([report(), position(session)]);
      const reply = await send({ ...own, ...where, reason: '' }, session);
      if (!reply || sessionNumber() !== session) return;
      doneToast(reply);
      onHeld();
    } catch (error) {
      if (sessionNumber() !== session) return;
      if (leavesOpen(error)) onUnsure();
      const finding = findingOf(error);
      const isShown = !!finding && (await onRefusal(finding));
      const mayBeHeld = leavesOpen(error) && !hasStayed(error, wasOffline);
      if (!isShown && sessionNumber() === session) toast(errorText(error, mayBeHeld), 'red');
    }
  }
  return [busy, (report) => run(() => hold(report))];
}
