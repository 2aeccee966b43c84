import { Activity, memo, type ReactNode } from 'react';
import { Found } from '@/core/reveal';
import {
  type Defs,
  type FieldDef,
  isFiles,
  isRequired,
  liveFields,
  shownValues,
  type TypeSpec,
} from '@/records/definitions';
import { type ChangeInput, type FormIssue, type Inputs, type TellUnfinished, typed } from '..';
import { FieldInput } from './FieldInput';

export interface FieldListProps {
  spec: TypeSpec;
  raw: Inputs;
  /** The keys of the fields that are asked now. */
  shown: ReadonlySet<string>;
  /** Required fields must be filled by now. */
  need: boolean;
  /** Those that may stay empty all the same. */
  optional?: ReadonlySet<string>;
  changeOf: (key: string) => ChangeInput;
  setUnfinished: TellUnfinished;
  errorFor: (key: string) => string | undefined;
  /** What was found wrong when the form was sent: its field is scrolled to. */
  found?: Pick<FormIssue, 'key'>;
  defs: Defs | undefined;
  /** The rep for whom somebody else fills the form in. */
  rep?: string | null;
  /** The customer whom the form is about. */
  customer?: string | null;
  /** Something to show below a field. */
  under?: (f: FieldDef) => ReactNode;
}

/** The inputs of a type's fields. */
export function FieldList(props: FieldListProps) {
  const { spec, raw, shown, need, optional, errorFor, under, changeOf, setUnfinished, defs, rep, customer } =
    props;
  const values = shownValues(spec, typed(spec, raw).values);
  return liveFields(spec).map((f) => {
    const { key } = f;
    const isShown = shown.has(key);
    if (!isShown && !isFiles(f.kind)) return null;
    return (
      // what is still on its way in a field stays with it while another answer hides the field
      <Activity key={key} mode={isShown ? 'visible' : 'hidden'}>
        <Found finding={props.found?.key === key ? props.found : undefined}>
          <Item
            f={f}
            value={raw[key]}
            changeOf={changeOf}
            setUnfinished={setUnfinished}
            required={need && !optional?.has(key) && isRequired(f, values)}
            error={errorFor(key)}
            defs={defs}
            rep={rep}
            customer={customer}
          />
          {under?.(f)}
        </Found>
      </Activity>
    );
  });
}

type ItemProps = Pick<FieldListProps, 'changeOf' | 'setUnfinished' | 'defs' | 'rep' | 'customer'> & {
  f: FieldDef;
  value: unknown;
  required: boolean;
  error: string | undefined;
};

/** A keystroke draws its own field anew, and none of the others. */
const Item = memo(function Item({ changeOf, setUnfinished, ...field }: ItemProps) {
  const { key } = field.f;
  return (
    <FieldInput {...field} onChange={changeOf(key)} onUnfinished={(...why) => setUnfinished(key, ...why)} />
  );
});
