import { WORKDAYS } from '@/core/format';
import { notifications } from '@/platform/notifications';

/** Whether this platform has reminders. */
export const supported = true;

const PREFIX = 'kivos.reminder.';
const CHANNEL = 'reminders';

const REMINDERS = [
  { key: 'plan', hour: 8, minute: 30, title: 'برنامه امروز', body: 'برنامه ویزیت امروز را ببینید' },
  { key: 'end', hour: 19, minute: 0, title: 'پایان روز', body: 'گزارش ویزیت‌های امروز را کامل کنید' },
];

/** For the phone Sunday is 1, and Saturday 7. */
const WEEKDAYS = WORKDAYS.map((place) => place || 7);

/** Whether notifications may show. With `ask`, the user is asked while the phone still allows it. */
export async function permitted(ask: boolean): Promise<boolean> {
  try {
    await notifications.setChannel(CHANNEL, 'یادآوری‌ها');
    const { granted, canAskAgain } = await notifications.permission();
    if (granted || !ask || !canAskAgain) return granted;
    return (await notifications.askPermission()).granted;
  } catch {
    return false;
  }
}

let newest = 0;
let last = Promise.resolve();

/** One change after another; what is no longer the newest stops before its next step. */
function change(steps: (isNewest: () => boolean) => Promise<void>): Promise<void> {
  newest += 1;
  const own = newest;
  last = last.then(() => steps(() => own === newest)).catch(() => {});
  return last;
}

async function removeAll() {
  const ids = await notifications.scheduledIds();
  const own = ids.filter((id) => id.startsWith(PREFIX));
  await Promise.all(own.map((id) => notifications.cancel(id).catch(() => {})));
}

/** Removes every reminder. Never fails. */
export const cancel = (): Promise<void> => change(removeAll);

/** Puts the week's reminders in place of those there are. Never fails. */
export const schedule = (): Promise<void> =>
  change(async (isNewest) => {
    await removeAll();
    for (const { key, ...reminder } of REMINDERS) {
      for (const weekday of WEEKDAYS) {
        if (!isNewest()) return;
        await notifications.schedule({
          ...reminder,
          id: `${PREFIX}${key}.${weekday}`,
          data: { url: '/', kind: 'reminder' },
          channel: CHANNEL,
          weekday,
        });
      }
    }
  });

/** How a reminder shows that arrives while the app is open. Never fails. */
export const showWhileOpen = (): Promise<void> => notifications.showWhileOpen().catch(() => {});

/** Hands over the address that a tapped notification carries, until the answer is called. Never fails. */
export function onTap(handler: (url: string) => void): () => void {
  try {
    return notifications.onTap(({ url }) => {
      if (typeof url === 'string') handler(url);
    });
  } catch {
    return () => {};
  }
}
