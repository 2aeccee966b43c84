import { type EditorContext, Locked, Off } from '@/builder/parts';
import type { StepSettingDef } from '@/builder/TypeCatalogue';
import { Field, Segmented, Select, Toggle } from '@/core/controls';
import { T } from '@/core/text';
import { fieldLabel } from '@/records/definitions';
import { Labelled } from '@/records/fields/inputs';
import { ChipsInput } from './ChipsInput';
import { IntInput } from './IntInput';
import { fieldName, valueText } from './settingText';

export interface SettingInputProps {
  ctx: EditorContext;
  t: StepSettingDef;
  value: unknown;
  onChange: (value: unknown) => void;
}

export const SettingInput = (props: SettingInputProps) => (
  <Off off={props.ctx.ro}>
    <Input {...props} />
  </Off>
);

const LONGEST = { text: 200, prompt: 8000 };
const FEW = 3;

const named = (list: readonly { code: string; name: string }[]) =>
  list.map(({ code, name }) => ({ value: code, label: name }));

function Input({ ctx, t, value, onChange }: SettingInputProps) {
  const { page, spec } = ctx;
  const { kind, label, help, choices, kinds, cls } = t;
  const offered = spec.fields
    .filter((field) => !field.retired && (kinds.length === 0 || kinds.includes(field.kind)))
    .map((field) => ({ value: field.key, label: fieldLabel(field) }));
  const nameOf = (key: string) => fieldName(spec.fields, key);
  const text = typeof value === 'string' ? value : undefined;
  const chips = { t, value, onChange, nameOf };
  const select = { label, value: text, onChange, allowEmpty: t.required ? undefined : 'ندارد' };

  switch (kind) {
    case 'bool':
      return <Toggle label={label} hint={help} value={value === true} onChange={onChange} />;
    case 'int':
      return <IntInput t={t} value={value} onChange={onChange} />;
    case 'choice':
      if (choices.length > FEW)
        return <Select label={label} value={text} options={choices} onChange={onChange} />;
      return (
        <Labelled label={label}>
          <Segmented
            value={text}
            options={choices.map((choice) => ({ id: choice.value, label: choice.label }))}
            onChange={onChange}
          />
          {!!help && (
            <T v="xs" muted>
              {help}
            </T>
          )}
        </Labelled>
      );
    case 'multi':
      return <ChipsInput {...chips} options={choices} nameOf={String} />;
    case 'text':
    case 'prompt':
      return (
        <Field
          label={label}
          multiline={kind === 'prompt'}
          maxLength={t.max ?? LONGEST[kind]}
          hint={help}
          value={text ?? ''}
          onChangeText={onChange}
        />
      );
    case 'list':
      return <Select {...select} options={named(page.lists)} />;
    case 'field':
      return <Select {...select} options={offered} />;
    case 'fields':
      return <ChipsInput {...chips} options={offered} />;
    case 'type':
      return <Select {...select} options={named(page.types.filter((type) => !cls || type.class === cls))} />;
    default:
      return <Locked label={label} value={valueText(ctx, t, value)} />;
  }
}
