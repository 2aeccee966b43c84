import { useCloseGuard } from '@/core/navigation';
import { Sheet } from '@/core/sheets';
import type { RecordType } from '../definitions';
import type { RecordFormOptions } from '../form/types';
import { useRecordForm } from '../form/useRecordForm';
import { useSendRecord } from '../form/useSendRecord';
import { DROPS_FORM } from './dropsForm';
import { formTitle } from './formTitle';
import { RecordFooter } from './RecordFooter';
import { RecordForm } from './RecordForm';

export interface RecordFormSheetProps {
  type: RecordType;
  /** The user closed it, or the record is on its way. */
  onClose: () => void;
  opts?: RecordFormOptions;
}

/** A whole record form in a sheet, for types that ask little. */
export function RecordFormSheet({ type, onClose, opts }: RecordFormSheetProps) {
  const s = useRecordForm(type, opts);
  const { send, busy } = useSendRecord();
  const close = useCloseGuard(s.isChanged && !busy, DROPS_FORM, onClose);
  const press = async () => {
    if (await send(s)) onClose();
  };
  return (
    <Sheet
      open
      onClose={close}
      title={formTitle(type)}
      footer={<RecordFooter s={s} busy={busy} onSend={press} />}
    >
      <RecordForm s={s} />
    </Sheet>
  );
}
