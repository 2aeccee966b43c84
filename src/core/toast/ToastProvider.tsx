import {
  createContext,
  type ReactNode,
  useCallback,
  useContext,
  useEffect,
  useState,
  useSyncExternalStore,
} from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { onNextSession, sessionNumber } from '@/core/client';
import type { ToneName } from '@/core/theme';
import { ToastBox } from './ToastBox';
import { FADE_OUT, type Shown, showTime, type ToastAction } from './toasts';

/** The server may say nothing of a change that it made: then the toast says that it is done. */
export type ShowToast = (text: string | null | undefined, tone?: ToneName, action?: ToastAction) => void;

const DONE = 'انجام شد.';

/** What an open sheet needs to draw the toast over itself. */
interface Outlet {
  shown: Shown | null;
  hide: () => void;
  /** The sheet opened last; the root draws the toast only when there is none. */
  top: string | undefined;
  setSheets: (change: (open: readonly string[]) => readonly string[]) => void;
}

const ShowContext = createContext<(shown: Shown) => void>(() => {});
const LiftContext = createContext<(height: number) => void>(() => {});
export const OutletContext = createContext<Outlet>({
  shown: null,
  hide: () => {},
  top: undefined,
  setSheets: () => {},
});

const useSession = () => useSyncExternalStore(onNextSession, sessionNumber, sessionNumber);

/** One toast at a time for the whole app: a new one takes the place of the old one and gets its own full time. */
export function ToastProvider({ children }: { children: ReactNode }) {
  const insets = useSafeAreaInsets();
  const session = useSession();
  const [last, show] = useState<Shown | null>(null);
  const [sheets, setSheets] = useState<readonly string[]>([]);
  const [lift, setLift] = useState(0);
  const shown = last?.session === session ? last : null;
  // here and below: a slow phone may not have drawn the next toast yet
  const hide = () => show((now) => (now?.toast === shown?.toast ? null : now));

  useEffect(() => {
    if (!shown) return;
    const next = shown.leaving ? null : { ...shown, leaving: true };
    const end = () => show((now) => (now === shown ? next : now));
    const timer = setTimeout(end, shown.leaving ? FADE_OUT : showTime(shown.toast));
    return () => clearTimeout(timer);
  }, [shown]);

  const top = sheets.at(-1);
  return (
    <ShowContext value={show}>
      <LiftContext value={setLift}>
        <OutletContext value={{ shown, hide, top, setSheets }}>
          {children}
          {shown && top === undefined && (
            <ToastBox {...shown} hide={hide} bottom={insets.bottom + 72 + lift} />
          )}
        </OutletContext>
      </LiftContext>
    </ShowContext>
  );
}

/**
 * The function stays the same for the whole session, and shows nothing once that has ended: a late answer has
 * nothing to tell the next user. Outside the provider it does nothing.
 */
export function useToast(): ShowToast {
  const show = useContext(ShowContext);
  const session = useSession();
  return useCallback(
    (text, tone = 'green', action) => {
      if (session === sessionNumber())
        show({ toast: { text: text || DONE, tone, action }, session, leaving: false });
    },
    [show, session],
  );
}

/** For word of the session's own end. It names nobody: whoever signs in next may read it. */
export function useLastWord(): ShowToast {
  const show = useContext(ShowContext);
  return useCallback(
    (text, tone = 'green', action) =>
      show({ toast: { text: text || DONE, tone, action }, session: sessionNumber(), leaving: false }),
    [show],
  );
}

/** Tells how much higher toasts have to stand, so that they leave the footer of the screen in view free. */
export const useToastLift = (): ((height: number) => void) => useContext(LiftContext);
