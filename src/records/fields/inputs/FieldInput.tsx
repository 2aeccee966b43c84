import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { Chip } from '@/core/controls';
import { JalaliDateField } from '@/core/dates';
import { CURRENCY } from '@/core/format';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { type Defs, FIELD_KINDS, type FieldDef, type FieldKind, fieldLabel } from '@/records/definitions';
import { CustomerPicker, type PickedCustomer } from '@/services/customers';
import { TimeSelect } from '@/services/selects';
import { type ChangeInput, type PickedPerson, type Unfinished, unreadDate } from '..';
import { AttachInput, VoiceInput } from '../files';
import { Customers } from './Customers';
import { customerName } from './customerName';
import { ErrorLine } from './ErrorLine';
import { Labelled } from './Labelled';
import { ListPick } from './ListPick';
import { Person } from './Person';
import { ProductPick } from './ProductPick';
import { isTyped, TypedInput, type TypedKind } from './TypedInput';

export interface FieldInputProps {
  f: FieldDef;
  /** What the form holds for the field. */
  value: unknown;
  onChange: ChangeInput;
  /**
   * Hears why the field can't be sent yet: its form holds its save button back until that is over. Out of view, the
   * field has no say in that, and tells what is left of its files.
   */
  onUnfinished: (why: Unfinished | undefined, left?: Unfinished) => void;
  /** Marks the label; whoever holds the form checks it. */
  required?: boolean;
  error?: string | null;
  defs: Defs | undefined;
  /** The rep for whom somebody else fills the form in. */
  rep?: string | null;
  /** The customer whom the form is about. */
  customer?: string | null;
}

/** The input of one field, whatever its kind. */
export function FieldInput(props: FieldInputProps) {
  const { f, value, onChange, required, error } = props;
  const label = fieldLabel(f) + (f.kind === 'money' ? ` (${CURRENCY})` : '') + (required ? ' *' : '');

  // the server may know kinds that this build doesn't
  if (!Object.hasOwn(FIELD_KINDS, f.kind)) return null;
  if (f.kind === 'note') return <Note f={f} />;
  if (isTyped(f.kind))
    return <TypedInput f={f} label={label} value={value} onChange={onChange} error={error} />;
  const Control = CONTROLS[f.kind];
  return (
    <View style={styles.column}>
      <Control {...props} label={label} />
      {f.help ? (
        <T v="xs" muted>
          {f.help}
        </T>
      ) : null}
      {/* a date says by itself that its text is none */}
      <ErrorLine text={unreadDate(value) === undefined ? error : undefined} />
    </View>
  );
}

/** A text on the form. */
function Note({ f: { label, help } }: { f: FieldDef }) {
  return (
    <View>
      {label ? <T v="small">{label}</T> : null}
      {help ? (
        <T v="xs" muted>
          {help}
        </T>
      ) : null}
    </View>
  );
}

type ControlProps = Omit<FieldInputProps, 'required' | 'error'> & { label: string };

const textOf = (value: unknown) => (typeof value === 'string' ? value : '');

const listOf = (value: unknown) => (Array.isArray(value) ? value : []);

/** An emptied list is no value. */
const filled = <Item,>(list: Item[]) => (list.length ? list : undefined);

const DateControl = ({ label, value, onChange }: ControlProps) => (
  <JalaliDateField
    label={label}
    value={textOf(value)}
    unread={unreadDate(value)}
    onChange={(day, typed) => onChange(day || (typed.trim() ? { typed } : undefined))}
  />
);

const Time = ({ label, value, onChange }: ControlProps) => (
  <TimeSelect label={label} value={textOf(value)} onChange={(time) => onChange(time || undefined)} />
);

const YesNo = ({ label, value, onChange }: ControlProps) => (
  <Labelled label={label}>
    <Row>
      <Chip label="بله" on={value === true} onPress={() => onChange(value === true ? undefined : true)} />
      <Chip label="خیر" on={value === false} onPress={() => onChange(value === false ? undefined : false)} />
    </Row>
  </Labelled>
);

const Product = ({ label, value, onChange, defs }: ControlProps) => (
  <ProductPick
    label={label}
    products={defs?.products ?? []}
    chosen={typeof value === 'string' ? [value] : []}
    onChange={([name]) => onChange(name)}
    single
  />
);

const Products = ({ label, value, onChange, defs }: ControlProps) => (
  <ProductPick
    label={label}
    products={defs?.products ?? []}
    chosen={listOf(value)}
    onChange={(names) => onChange(filled(names))}
  />
);

function Customer({ label, value, onChange }: ControlProps) {
  const picked = (value ?? null) as PickedCustomer | null;
  return (
    <CustomerPicker
      label={label}
      value={picked && { ...picked, label: customerName(picked) }}
      onChange={(next) => onChange(next ? { id: next.id, label: next.label, sub: next.sub } : undefined)}
    />
  );
}

const People = ({ f, label, value, onChange }: ControlProps) => (
  <Customers
    label={label}
    value={listOf(value) as PickedPerson[]}
    onChange={(chosen) => onChange(filled(chosen))}
    free={!!f.free}
  />
);

const Attachments = ({ label, ...field }: ControlProps) => (
  <Labelled label={label}>
    <AttachInput {...field} />
  </Labelled>
);

const Voice = ({ label, ...field }: ControlProps) => (
  <Labelled label={label}>
    <VoiceInput {...field} />
  </Labelled>
);

/** With what each kind is filled in, where it is neither typed nor a note. */
const CONTROLS: Record<Exclude<FieldKind, TypedKind | 'note'>, ComponentType<ControlProps>> = {
  date: DateControl,
  time: Time,
  yes_no: YesNo,
  choice: ListPick,
  choices: ListPick,
  product: Product,
  products: Products,
  customer: Customer,
  customers: People,
  person: Person,
  photo: Attachments,
  file: Attachments,
  voice: Voice,
};

const styles = StyleSheet.create({ column: { gap: space.s1 } });
