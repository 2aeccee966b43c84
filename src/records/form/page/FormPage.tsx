import type { Href } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { Screen } from '@/core/layout';
import { useClosePage, useLeaveGuard } from '@/core/navigation';
import { Banner, Stale } from '@/core/status';
import type { Family, RecordType } from '@/records/definitions';
import { giveFile } from '@/records/fields/files';
import type { FoundFile } from '@/services/away';
import { useUser } from '@/services/session';
import { type RecordFormOptions, useFormOutlivesApp, useRecordForm, useSendRecord } from '..';
import { DROPS_FORM, formTitle, RecordFooter, RecordForm } from '../cards';
import { dropRecord, type RecordsOutboxEntry } from '../outbox';

interface FormPageProps {
  type: RecordType;
  family: Exclude<Family, 'visit'>;
  options: RecordFormOptions;
  /** The record waited on the phone. */
  entry?: RecordsOutboxEntry;
  /** The files that were in its form, and aren't on the server. */
  files?: readonly FoundFile[];
}

/** A whole record form on a page of its own. */
export function FormPage({ type, family, options, entry, files = [] }: FormPageProps) {
  const isRep = useUser().role === 'rep';
  const s = useRecordForm(type, options);
  const { send, busy } = useSendRecord();
  useFormOutlivesApp(s);
  const handIn = useEffectEvent(() => {
    for (const { field, file } of files) giveFile(s.changeOf(field), file);
  });
  useEffect(() => handIn(), []);
  const leaving = useLeaveGuard(s.isChanged && !busy, DROPS_FORM);
  const lists: Record<typeof family, Href> = {
    activity: '/activities',
    request: '/requests',
    calendar: isRep ? '/rep/calendar' : '/calendar',
  };
  const close = useClosePage(lists[family]);

  const press = async () => {
    const result = await send(s);
    if (!result) return;
    if (result === 'sent' && entry) await dropRecord(entry.id);
    leaving();
    close();
  };
  return (
    <Screen title={formTitle(type)} footer={<RecordFooter s={s} busy={busy} onSend={press} />}>
      {entry?.error && (
        <Banner tone="red" icon="alert-circle-outline">
          {`فرستاده نشد: ${entry.error}`}
        </Banner>
      )}
      <Stale on={busy}>
        <RecordForm s={s} framed />
      </Stale>
    </Screen>
  );
}
