import type { Notifications, WeeklyNotice } from './types';

// A page can't schedule notices. What the phone would show is kept where a test can read it and play the
// phone: `notices` holds what is scheduled, `notices.denied` stands for a refused permission, and the event
// `notice-tap` (or `notices.tapped` before the app starts) for a tap, with the notice's data.
const NOTICES = 'notices';
const DENIED = 'notices.denied';
const TAPPED = 'notices.tapped';
const TAP = 'notice-tap';

const scheduled = (): WeeklyNotice[] => JSON.parse(localStorage.getItem(NOTICES) ?? '[]');

const keep = (notices: WeeklyNotice[]) => localStorage.setItem(NOTICES, JSON.stringify(notices));

const without = (id: string) => scheduled().filter((notice) => notice.id !== id);

async function permission() {
  const granted = localStorage.getItem(DENIED) === null;
  return { granted, canAskAgain: false };
}

export const notifications: Notifications = {
  showWhileOpen: async () => {},
  setChannel: async () => {},
  permission,
  askPermission: permission,
  schedule: async (notice) => keep([...without(notice.id), notice]),
  scheduledIds: async () => scheduled().map((notice) => notice.id),
  cancel: async (id) => keep(without(id)),
  onTap(tapped) {
    const first = localStorage.getItem(TAPPED);
    localStorage.removeItem(TAPPED);
    if (first) tapped(JSON.parse(first));
    const told = (event: Event) => tapped((event as CustomEvent).detail);
    window.addEventListener(TAP, told);
    return () => window.removeEventListener(TAP, told);
  },
};
