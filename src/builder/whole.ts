import { rows, type Sent } from '@/core/reads';
import type { TypeCatalogue } from './TypeCatalogue';
import type { TypeDetail } from './TypeDetail';

// A list that is empty may come as null, or not at all.

export type SentTypeCatalogue = Sent<
  TypeCatalogue,
  'types' | 'templates' | 'catalogue' | 'kinds' | 'lists' | 'colours' | 'lines' | 'counts'
>;

export const wholeCatalogue = (answer: SentTypeCatalogue): TypeCatalogue => ({
  ...answer,
  types: rows(answer.types).map((type) => ({ ...type, lines: rows(type.lines) })),
  templates: rows(answer.templates),
  catalogue: rows(answer.catalogue).map((step) => ({
    ...step,
    settings: rows(step.settings).map((setting) => ({
      ...setting,
      min: setting.min ?? null,
      max: setting.max ?? null,
      kinds: rows(setting.kinds),
      choices: rows(setting.choices),
    })),
  })),
  kinds: rows(answer.kinds).map((kind) => ({ ...kind, settings: rows(kind.settings) })),
  lists: rows(answer.lists),
  limits: { ...NO_LIMITS, ...answer.limits },
  colours: rows(answer.colours),
  lines: rows(answer.lines),
  counts: rows(answer.counts),
});

const NO_LIMITS = { fields: Number.POSITIVE_INFINITY, name: 200, label: 200, help: 1000 };

export type SentTypeDetail = Sent<
  TypeDetail,
  'may_count' | 'used' | 'reserved' | 'switchable' | 'live' | 'llm' | 'versions' | 'history'
>;

export const wholeDetail = (answer: SentTypeDetail): TypeDetail => ({
  ...answer,
  type: { ...answer.type, lines: rows(answer.type.lines) },
  // here a null is a choice: the type counts nowhere
  may_count: answer.may_count ?? [],
  used: answer.used ?? {},
  reserved: rows(answer.reserved),
  switchable: rows(answer.switchable),
  live: answer.live ?? {},
  llm: answer.llm ?? {},
  versions: rows(answer.versions),
  history: rows(answer.history),
});
