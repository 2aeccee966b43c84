import { useLocalSearchParams } from 'expo-router';
import { Screen } from '@/core/layout';
import { useGoBack, useLeaveGuard } from '@/core/navigation';
import { Empty, Loading } from '@/core/status';
import { DROPS_FORM, formTitle, RecordFooter, RecordForm } from '../cards';
import { familyOfType, type RecordType, typeDef, useDefs } from '../definitions';
import type { RecordFormOptions } from '../form/types';
import { useRecordForm } from '../form/useRecordForm';
import { useSendRecord } from '../form/useSendRecord';

/** A new record of the type in the address. */
export function RecordFormScreen() {
  const address = useLocalSearchParams<{ type?: string; day?: string; rep?: string; plan?: string }>();
  const defs = useDefs();
  const type = typeDef(defs, address.type);
  const family = familyOfType(type);
  // visits have a form of their own
  if (type && family && family !== 'visit') {
    const { day, rep, plan } = address;
    return <FormPage key={type.code} type={type} options={{ day, rep, plan: plan === '1' }} />;
  }
  return (
    <Screen>
      {defs ? <Empty icon="file-cancel-outline" text="این نوع دیگر در دسترس نیست." /> : <Loading />}
    </Screen>
  );
}

function FormPage({ type, options }: { type: RecordType; options: RecordFormOptions }) {
  const s = useRecordForm(type, options);
  const { send, busy } = useSendRecord();
  const goBack = useGoBack();
  const leaving = useLeaveGuard(s.isChanged && !busy, DROPS_FORM);
  const press = async () => {
    if (!(await send(s))) return;
    leaving();
    goBack();
  };
  return (
    <Screen title={formTitle(type)} footer={<RecordFooter s={s} busy={busy} onSend={press} />}>
      <RecordForm s={s} framed />
    </Screen>
  );
}
