import { type Defs, fieldLabel, isRecord, liveFields } from '@/records/definitions';
import { valueText } from '@/records/fields';
import type { VisitDetail } from '@/review/VisitDetail';
import { ownSpec, storedValues, typeOf } from './ownSpec';

export interface OwnProposal {
  key: string;
  label: string;
  /** As it is stored. */
  value: unknown;
  text: string;
}

const same = (a: unknown, b: unknown) => JSON.stringify(a ?? null) === JSON.stringify(b ?? null);

/** What the analysis would write into the fields that the visit's type adds, as long as the rep may do so. */
export function ownProposals(d: VisitDetail, defs: Defs | undefined): OwnProposal[] {
  const { v, edit, analysis } = d;
  if (!edit?.can_edit) return [];
  const offer = analysis?.offer;
  const found = [offer?.extra?.own, offer?.own].filter(isRecord);
  const proposed: Record<string, unknown> = Object.assign({}, ...found);
  const stored = storedValues(v);
  return liveFields(ownSpec(typeOf(defs, v))).flatMap((field) => {
    const { key } = field;
    const value = proposed[key];
    if (same(value, stored[key])) return [];
    const text = valueText(field, value, defs);
    return text ? [{ key, label: fieldLabel(field), value, text }] : [];
  });
}
