import type { FieldDef } from '@/records/definitions';
import { normHM } from '@/records/form/event-set/clock';

/** A field without what typing leaves behind. */
export function finishedField(field: FieldDef): FieldDef {
  const { kind, label, help, default: start } = field;
  const time = kind === 'time' && typeof start === 'string' ? normHM(start) : undefined;
  return {
    ...field,
    label: label?.trim(),
    ...(help && { help: help.trim() }),
    ...(time && { default: time }),
  };
}
