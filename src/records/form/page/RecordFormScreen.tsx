import { useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';
import { Screen } from '@/core/layout';
import { Loading } from '@/core/status';
import { familyOfType, useDefs } from '@/records/definitions';
import { useUser } from '@/services/session';
import { type RecordFormOptions, useFormType } from '..';
import { queuedRecord, type RecordsOutboxEntry } from '../outbox';
import { FormPage } from './FormPage';
import { Gone, NoDefs } from './NoForm';
import { reopened } from './reopened';

type Address = Partial<Record<'queued' | 'type' | 'day' | 'time' | 'rep' | 'plan', string>>;

/** A new record, or one that came back refused and waits on the phone. */
export function RecordFormScreen() {
  const { queued, type, day, time, rep, plan } = useLocalSearchParams<Address>();
  if (queued) return <FormOfEntry key={queued} id={queued} />;
  return <FormOfType code={type} options={{ day, time, rep, plan: plan === '1' }} />;
}

function FormOfEntry({ id }: { id: string }) {
  const user = useUser();
  const [entry, setEntry] = useState<RecordsOutboxEntry | 'gone'>();
  useEffect(() => void queuedRecord(id, user.id).then((found) => setEntry(found ?? 'gone')), [id, user.id]);
  if (!entry)
    return (
      <Screen title="فرم">
        <Loading />
      </Screen>
    );
  if (entry === 'gone') return <Gone text="این مورد دیگر در صف ارسال نیست." />;
  return <FormOfType code={entry.body.type} options={reopened(entry)} entry={entry} />;
}

interface FormOfTypeProps {
  code: string | undefined;
  options: RecordFormOptions;
  entry?: RecordsOutboxEntry;
}

function FormOfType({ code, options, entry }: FormOfTypeProps) {
  const defs = useDefs();
  const type = useFormType(code);
  const family = familyOfType(type);
  // visits have a form of their own
  if (type && family && family !== 'visit')
    return <FormPage key={type.code} type={type} family={family} options={options} entry={entry} />;
  return defs ? <Gone text="این نوع دیگر در دسترس نیست." retry /> : <NoDefs />;
}
