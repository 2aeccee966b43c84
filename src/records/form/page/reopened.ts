import { itemMode } from '@/core/client';
import type { RecordFormOptions } from '..';
import { CUT_OFF, type RecordsOutboxEntry } from '../outbox';

/** How the form of a record that waits on the phone is opened: as it was left, with what the server said of it. */
export function reopened(entry: RecordsOutboxEntry): RecordFormOptions {
  const { form, body, error, code, field = '' } = entry;
  return {
    // under its old id it takes its own place in the queue
    saved: form ?? { clientId: body.client_id },
    rep: body.rep,
    refusal: error && code !== CUT_OFF ? { key: field, text: error } : undefined,
    mode: itemMode(entry),
  };
}
