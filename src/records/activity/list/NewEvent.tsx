import { useState } from 'react';
import { Button, useOneAtATime } from '@/core/controls';
import { openPage } from '@/core/navigation';
import { Sheet } from '@/core/sheets';
import { useToast } from '@/core/toast';
import {
  familyOfType,
  hasStep,
  ownFields,
  type RecordType,
  refetchDefs,
  useDefs,
} from '@/records/definitions';
import { useFormType } from '@/records/form';
import { RecordFormSheet } from '@/records/form/cards';
import { TypeGrid } from '@/records/looks';
import { eventTypes } from './eventTypes';

/** A form that asks more than a sheet has room for. */
const needsScreen = (type: RecordType) =>
  ownFields(type.spec).length > 0 || hasStep(type.spec, 'attendance') || familyOfType(type) === 'calendar';

/** With it a rep begins an event, of whichever type the company has. */
export function NewEvent() {
  const defs = useDefs();
  const toast = useToast();
  const [picking, setPicking] = useState(false);
  const [code, setCode] = useState<string>();
  const [, run] = useOneAtATime();
  const type = useFormType(code);
  const types = eventTypes(defs);

  const open = (chosen: RecordType | undefined) => {
    setPicking(false);
    if (!chosen) return;
    if (needsScreen(chosen)) openPage({ pathname: '/record/new', params: { type: chosen.code } });
    else setCode(chosen.code);
  };
  const press = () => {
    if (types.length > 1) return setPicking(true);
    if (types.length === 1) return open(types[0]);
    toast('فرم‌ها هنوز روی گوشی نیستند؛ با اتصال به اینترنت گرفته می‌شوند.', 'amber');
    run(refetchDefs);
  };

  return (
    <>
      <Button kind="primary" icon="plus" title="رویداد تازه" onPress={press} />
      <Sheet open={picking} onClose={() => setPicking(false)} title="کدام رویداد؟">
        <TypeGrid items={types} onPick={(code) => open(types.find((one) => one.code === code))} />
      </Sheet>
      {type && <RecordFormSheet type={type} onClose={() => setCode(undefined)} />}
    </>
  );
}
