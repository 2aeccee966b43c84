import { type Defs, type RecordType, typeDef } from '../definitions';
import type { RecordDetail } from '../RecordDetail';

/** The type of a stored record, in the version that the record was made with. */
export function recordType(
  { type, version, spec }: Pick<RecordDetail, 'type' | 'version' | 'spec'>,
  defs: Defs | undefined,
): RecordType {
  const { code, base, name, icon, colour } = type;
  const known = typeDef(defs, code);
  return {
    code,
    class: known?.class ?? 'event',
    base: base ?? '',
    name,
    icon: icon ?? '',
    colour: colour ?? '',
    counts: known?.counts ?? null,
    version,
    lines: known?.lines ?? [],
    sort: known?.sort ?? 0,
    spec,
  };
}
