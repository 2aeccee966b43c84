import type { ReactNode } from 'react';
import { T } from '@/core/text';
import { useDefs, type Values, visibleFields } from '@/records/definitions';
import { fieldIssues, typed, UNFINISHED_FA } from '@/records/fields';
import { FieldList } from '@/records/fields/inputs';
import { useFieldInputs } from '@/records/form';
import type { Visit } from '@/review/VisitDetail';
import { refOf } from '@/services/customers';
import { ownChanges } from './ownChanges';
import { ownSpec, ownTitle, storedValues, typeOf } from './ownSpec';

interface OwnEdit {
  /** For after a wait: the editor may have been closed. */
  isOpen: () => boolean;
  node: ReactNode;
  /** What to send; nothing while it is as it was. */
  values: Values | undefined;
  /** The first thing that is wrong. */
  issue: string | undefined;
  /** What is wrong keeps the visit from being saved: it was changed, or a text can't be read. */
  isHeld: boolean;
  /** Why a file isn't there yet. */
  unfinished: string | undefined;
}

/** Edits the fields that the visit's type adds. The visit is the one that was there when editing began. */
export function useOwnEdit(v: Visit): OwnEdit {
  const defs = useDefs();
  const spec = ownSpec(typeOf(defs, v));
  const stored = storedValues(v);
  const { isOpen, raw, touched, changeOf, setUnfinished, unfinishedIn } = useFieldInputs(spec, stored);
  const need = !v.absent;
  const { values, bad } = typed(spec, raw);
  const shown = visibleFields(spec, values);
  const issues = fieldIssues(spec, raw, { need });
  const changes = ownChanges(spec, stored, raw);
  const why = unfinishedIn(shown);
  return {
    isOpen,
    node: spec && (
      <>
        <T v="label">{ownTitle(v)}</T>
        <FieldList
          spec={spec}
          raw={raw}
          shown={shown}
          need={need}
          changeOf={changeOf}
          setUnfinished={setUnfinished}
          errorFor={(key) => (touched.has(key) ? issues.find((one) => one.key === key)?.text : undefined)}
          defs={defs}
          customer={refOf(v.ctype, v.cid)}
        />
      </>
    ),
    values: changes,
    issue: issues[0]?.text,
    isHeld: issues.some(({ key }) => changes || (touched.has(key) && bad[key])),
    unfinished: why && UNFINISHED_FA[why],
  };
}
