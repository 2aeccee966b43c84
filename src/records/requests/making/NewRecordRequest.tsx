import { useState } from 'react';
import { Select } from '@/core/controls';
import type { RecordType } from '@/records/definitions';
import { useFormType } from '@/records/form';
import { RecordFormSheet } from '@/records/form/cards';

interface NewRecordRequestProps {
  types: readonly RecordType[];
  /** The code of the type that it begins with, and a text for that one. */
  initialType: string | undefined;
  initialText: string | undefined;
  onClose: () => void;
}

/** A request of one of the company's types. */
export function NewRecordRequest({ types, initialType, initialText, onClose }: NewRecordRequestProps) {
  const [code, setCode] = useState(() => (types.find((one) => one.code === initialType) ?? types[0])?.code);
  const type = useFormType(code);
  if (!type) return null;
  const isKnown = types.some((one) => one.code === type.code);
  const text = type.code === initialType && initialText;
  return (
    <RecordFormSheet
      type={type}
      title="درخواست جدید"
      opts={{ values: text ? { text } : undefined }}
      onClose={onClose}
    >
      <Select
        label="نوع"
        value={type.code}
        options={(isKnown ? types : [type, ...types]).map((one) => ({ value: one.code, label: one.name }))}
        onChange={setCode}
      />
    </RecordFormSheet>
  );
}
