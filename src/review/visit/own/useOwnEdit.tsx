import type { ReactNode } from 'react';
import { T } from '@/core/text';
import { type TypeSpec, useDefs, type Values, visibleFields } from '@/records/definitions';
import { fieldIssues, typed, UNFINISHED_FA } from '@/records/fields';
import { FieldList } from '@/records/fields/inputs';
import { type FieldInputs, useFieldInputs, useFieldNews } from '@/records/form';
import { ELSEWHERE } from '@/review/elsewhere';
import type { Visit } from '@/review/VisitDetail';
import { refOf } from '@/services/customers';
import { inputsOver, ownChanges, ownEdits } from './ownChanges';
import { ownSpec, ownTitle, storedValues, typeOf } from './ownSpec';

interface OwnEdit {
  /** For after a wait: the editor may have been closed. */
  isOpen: () => boolean;
  node: ReactNode;
  /** Something here is to be sent. */
  isChanged: boolean;
  /**
   * What to send, for the visit as it is by now; nothing while nothing was changed. Throws where somebody else has changed
   * the same field.
   */
  valuesFor: (now: Visit) => Values | undefined;
  /** The first thing that is wrong. */
  issue: string | undefined;
  /** What is wrong keeps the visit from being saved: it was changed, or a text can't be read. */
  isHeld: boolean;
  /** Why a file isn't there yet. */
  unfinished: string | undefined;
  /** The phone knows the visit's type. */
  isReady: boolean;
  spec: TypeSpec | null;
  inputs: FieldInputs;
}

/** Edits the fields that the visit's type adds. The visit is the one that was there when editing began. */
export function useOwnEdit(v: Visit): OwnEdit {
  const defs = useDefs();
  const spec = ownSpec(typeOf(defs, v));
  const stored = storedValues(v);
  const inputs = useFieldInputs(spec, stored);
  const { isOpen, raw, touched, changeOf, setUnfinished, unfinishedIn } = inputs;
  const need = !v.absent;
  const { values, bad } = typed(spec, raw);
  const shown = visibleFields(spec, values);
  const issues = fieldIssues(spec, raw, { need });
  const changes = ownChanges(spec, stored, raw);
  const why = unfinishedIn(shown);
  const judge = useFieldNews(spec, stored, ELSEWHERE);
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
    isChanged: !!changes,
    valuesFor(now) {
      if (!spec || !changes) return undefined;
      const edits = ownEdits(spec, stored, raw);
      const held = storedValues(now);
      judge(edits, held, inputs.known);
      return ownChanges(spec, held, inputsOver(spec, edits, raw, held));
    },
    issue: issues[0]?.text,
    isHeld: issues.some(({ key }) => changes || (touched.has(key) && bad[key])),
    unfinished: why && UNFINISHED_FA[why],
    isReady: !!defs,
    spec,
    inputs,
  };
}
