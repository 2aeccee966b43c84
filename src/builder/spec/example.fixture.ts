import type { StepDef, StepSettingDef } from '../TypeCatalogue';
import type { DraftSpec } from './DraftSpec';

// For tests: the steps of an event, and one that names fields.

const setting = (key: string, kind: string, usual: unknown, admin = false): StepSettingDef => ({
  key,
  label: key,
  kind,
  default: usual,
  admin,
  help: '',
  required: false,
  min: null,
  max: null,
  kinds: [],
  choices: [],
  cls: '',
});

const step = (code: string, stage: string, settings: StepSettingDef[] = []): StepDef => ({
  code,
  label: code,
  stage,
  settings,
  fixed: false,
  builder_only: code === 'checkin',
});

export const exampleCatalogue: readonly StepDef[] = [
  step('plan', 'plan', [
    setting('ahead', 'bool', true),
    setting('time', 'choice', 'optional', true),
    setting('lock', 'bool', false),
  ]),
  step('place', 'plan', [setting('required', 'bool', false)]),
  step('approval_before', 'plan', [
    { ...setting('people_field', 'field', null), kinds: ['number'] },
    setting('people_invited', 'bool', false),
    setting('budget_field', 'field', null),
  ]),
  step('head', 'capture', [setting('note', 'bool', false)]),
  step('fields', 'capture'),
  step('attendance', 'capture', [setting('invite', 'bool', true), setting('others', 'bool', false)]),
  step('checkin', 'capture', [setting('location', 'choice', 'none')]),
  step('done', 'capture'),
  step('llm', 'process', [setting('prompt', 'prompt', ''), setting('fills', 'fields', [])]),
  step('warn', 'review'),
  step('place_time', 'review'),
  step('approval', 'decide'),
];

export const exampleSpec = (changes: Partial<DraftSpec> = {}): DraftSpec => ({
  name: 'همایش',
  lines: [],
  counts: null,
  fields: [
    { key: 'people', kind: 'number', label: 'تعداد', stage: 'plan' },
    {
      key: 'budget',
      kind: 'money',
      label: 'بودجه',
      stage: 'plan',
      show_if: { field: 'people', op: 'filled' },
    },
  ],
  steps: [
    { id: 'plan', step: 'plan' },
    { id: 'head', step: 'head' },
    { id: 'done', step: 'done' },
  ],
  ...changes,
});
