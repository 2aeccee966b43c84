import type { ReactNode } from 'react';
import { useCloseGuard } from '@/core/navigation';
import { Sheet } from '@/core/sheets';
import { Stale } from '@/core/status';
import { space } from '@/core/theme';
import type { RecordType } from '@/records/definitions';
import type { RecordFormOptions } from '../types';
import { useFormOutlivesApp } from '../useFormOutlivesApp';
import { useRecordForm } from '../useRecordForm';
import { useSendRecord } from '../useSendRecord';
import { DROPS_FORM } from './dropsForm';
import { formTitle } from './formTitle';
import { RecordFooter } from './RecordFooter';
import { RecordForm } from './RecordForm';

export interface RecordFormSheetProps {
  type: RecordType;
  /** The user closed it, or the record is on its way. */
  onClose: () => void;
  opts?: RecordFormOptions;
  /** Without one the sheet is called after its type. */
  title?: string;
  /** Stands above the form. */
  children?: ReactNode;
}

/** A whole record form in a sheet, for types that ask little. */
export function RecordFormSheet({ type, onClose, opts, title, children }: RecordFormSheetProps) {
  const s = useRecordForm(type, opts);
  const { send, busy } = useSendRecord();
  useFormOutlivesApp(s);
  const close = useCloseGuard(s.isChanged && !busy, DROPS_FORM, onClose);
  const press = async () => {
    // another one may be open by then
    if ((await send(s)) && s.isOpen()) onClose();
  };
  return (
    <Sheet
      open
      onClose={close}
      title={title ?? formTitle(type)}
      footer={<RecordFooter s={s} busy={busy} onSend={press} />}
    >
      <Stale on={busy} gap={space.s3}>
        {children}
        <RecordForm s={s} />
      </Stale>
    </Sheet>
  );
}
