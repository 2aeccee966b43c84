import { useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';
import { Screen } from '@/core/layout';
import { Loading } from '@/core/status';
import { familyOfType, useDefs } from '@/records/definitions';
import { type FoundFile, leftFiles } from '@/services/away';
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

/** A record that waits on the phone, with the files of its form. */
interface Waiting {
  entry: RecordsOutboxEntry;
  files: readonly FoundFile[];
}

async function openEntry(id: string, user: string): Promise<Waiting | 'gone'> {
  const entry = await queuedRecord(id, user);
  return entry ? { entry, files: await leftFiles(entry) } : 'gone';
}

function FormOfEntry({ id }: { id: string }) {
  const user = useUser();
  const [opened, setOpened] = useState<Waiting | 'gone'>();
  useEffect(() => void openEntry(id, user.id).then(setOpened), [id, user.id]);
  if (!opened)
    return (
      <Screen title="فرم">
        <Loading />
      </Screen>
    );
  if (opened === 'gone') return <Gone text="این مورد دیگر در صف ارسال نیست." />;
  const { entry } = opened;
  return <FormOfType code={entry.body.type} options={reopened(entry)} {...opened} />;
}

interface FormOfTypeProps extends Partial<Waiting> {
  code: string | undefined;
  options: RecordFormOptions;
}

function FormOfType({ code, options, ...waiting }: FormOfTypeProps) {
  const defs = useDefs();
  const type = useFormType(code);
  const family = familyOfType(type);
  // visits have a form of their own
  if (type && family && family !== 'visit')
    return <FormPage key={type.code} type={type} family={family} options={options} {...waiting} />;
  return defs ? <Gone text="این نوع دیگر در دسترس نیست." retry /> : <NoDefs />;
}
