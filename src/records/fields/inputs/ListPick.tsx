import { Chip, Select } from '@/core/controls';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import { type Defs, type FieldDef, listItems } from '@/records/definitions';
import { Labelled } from './Labelled';
import { offeredItems } from './offeredItems';

interface ListPickProps {
  f: FieldDef;
  label: string;
  value: unknown;
  /** The key of a `choice`, the keys of `choices`; `undefined` for none. */
  onChange: (value: string | string[] | undefined) => void;
  defs: Defs | undefined;
}

/** So many are seen at one glance; more go into a select. */
export const MOST_CHIPS = 8;

function keysOf(f: FieldDef, value: unknown): readonly string[] {
  if (f.kind === 'choices') return Array.isArray(value) ? value : [];
  return typeof value === 'string' ? [value] : [];
}

export function ListPick({ f, label, value, onChange, defs }: ListPickProps) {
  const single = f.kind === 'choice';
  const chosen = keysOf(f, value);
  const offered = offeredItems(defs, f.list, chosen);

  if (single && offered.length > MOST_CHIPS)
    return (
      <Select
        label={label}
        value={chosen[0]}
        options={offered.map((item) => ({ value: item.key, label: item.label }))}
        allowEmpty="هیچ‌کدام"
        onChange={(key) => onChange(key ?? undefined)}
      />
    );

  const press = (key: string) => {
    const rest = chosen.filter((one) => one !== key);
    const wasOn = rest.length < chosen.length;
    if (single) return onChange(wasOn ? undefined : key);
    const next = wasOn ? rest : [...chosen, key];
    onChange(next.length ? next : undefined);
  };
  return (
    <Labelled label={label}>
      {listItems(defs, f.list, { activeOnly: false }).length ? (
        <Row wrap>
          {offered.map(({ key, label }) => (
            <Chip key={key} label={label} on={chosen.includes(key)} onPress={() => press(key)} />
          ))}
        </Row>
      ) : (
        <T v="small" muted>
          فهرست این فیلد هنوز روی گوشی نیست؛ با اتصال به اینترنت گرفته می‌شود.
        </T>
      )}
    </Labelled>
  );
}
