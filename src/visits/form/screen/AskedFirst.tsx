import { Busy } from '@/core/status';
import { useDrafts, visitOutbox } from '@/visits/drafts';
import { nameOf } from '@/visits/state';

/** Why a visit that the rep wants to open isn't there yet. `except`: the one on the form. */
export function AskedFirst({ except }: { except: string }) {
  const awaited = visitOutbox.useAwaited();
  const entry = useDrafts().find(({ id }) => id !== except && awaited.includes(id));
  if (!entry) return null;
  return <Busy label={`از سرور می‌پرسیم که ویزیت ${nameOf(entry.s.customer)} رسیده است یا نه…`} />;
}
