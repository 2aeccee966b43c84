import { useEffect, useEffectEvent } from 'react';
import { useAuth } from '@/services/session';
import { onTap, showWhileOpen } from './notifications';
import { setRepIsHere, startReminders } from './remind';

/** The first screen doesn't wait for the reminders. */
const START_AFTER_MS = 2000;

/** Keeps a rep's reminders scheduled and follows their taps. Draws nothing; stays mounted, signed in or not. */
export function Reminders() {
  const { user, canSwitch, openLink } = useAuth();
  const rep = user?.role === 'rep' ? user.id : null;

  const tapped = useEffectEvent(() => {
    if (rep || canSwitch) openLink('/?as=rep');
  });
  useEffect(() => {
    void showWhileOpen();
    return onTap(() => tapped());
  }, []);

  useEffect(() => {
    setRepIsHere(rep !== null);
    if (rep === null) return;
    const timer = setTimeout(startReminders, START_AFTER_MS);
    return () => clearTimeout(timer);
  }, [rep]);

  return null;
}
