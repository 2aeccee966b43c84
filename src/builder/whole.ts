import { rows } from '@/core/reads';
import type { TypeCatalogue } from './TypeCatalogue';
import type { TypeDetail } from './TypeDetail';

// A list that is empty may come as null, or not at all.

export const wholeCatalogue = (answer: TypeCatalogue): TypeCatalogue => ({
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

export const wholeDetail = (answer: TypeDetail): TypeDetail => ({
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
