import { createContext, type ReactNode, useCallback, useContext, useEffect, useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { ToneName } from '@/core/theme';
import { ToastBox } from './ToastBox';
import { FADE_OUT, type Shown, showTime, type ToastAction } from './toasts';

export type ShowToast = (text: string, tone?: ToneName, action?: ToastAction) => void;

/** What an open sheet needs to draw the toast over itself. */
interface Outlet {
  shown: Shown | null;
  hide: () => void;
  /** The sheet opened last; the root draws the toast only when there is none. */
  top: string | undefined;
  setSheets: (change: (open: readonly string[]) => readonly string[]) => void;
}

const ShowContext = createContext<ShowToast>(() => {});
const LiftContext = createContext<(height: number) => void>(() => {});
export const OutletContext = createContext<Outlet>({
  shown: null,
  hide: () => {},
  top: undefined,
  setSheets: () => {},
});

/** One toast at a time for the whole app: a new one takes the place of the old one and gets its own full time. */
export function ToastProvider({ children }: { children: ReactNode }) {
  const insets = useSafeAreaInsets();
  const [shown, setShown] = useState<Shown | null>(null);
  const [sheets, setSheets] = useState<readonly string[]>([]);
  const [lift, setLift] = useState(0);
  // Callers keep these in their effects, so they stay the same for good.
  const show = useCallback<ShowToast>(
    (text, tone = 'green', action) => setShown({ text, tone, action, leaving: false }),
    [],
  );
  const hide = useCallback(() => setShown(null), []);

  useEffect(() => {
    if (!shown) return;
    const next = shown.leaving ? null : { ...shown, leaving: true };
    const timer = setTimeout(() => setShown(next), shown.leaving ? FADE_OUT : showTime(shown));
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

/** Outside the provider the function does nothing. */
export const useToast = (): ShowToast => useContext(ShowContext);

/** Tells how much higher toasts have to stand, so that they leave the footer of the screen in view free. */
export const useToastLift = (): ((height: number) => void) => useContext(LiftContext);
