import { isRecord } from './isRecord';
import type { Defs, FieldDef, ListItem, RecordType, StepEntry, TypeSpec } from './types';

// What the server sends or the phone has kept. One odd item is left out, and never takes the rest away.

const text = (value: unknown): string | undefined => (typeof value === 'string' ? value : undefined);

const texts = (value: unknown): string[] =>
  Array.isArray(value) ? value.filter((one) => typeof one === 'string') : [];

function cleaned<Item>(list: unknown, clean: (item: Record<string, unknown>) => Item | undefined): Item[] {
  if (!Array.isArray(list)) return [];
  return list.flatMap((item) => (isRecord(item) && clean(item)) || []);
}

function listItem({ key, label, active, tags }: Record<string, unknown>): ListItem | undefined {
  const own = text(key);
  return own
    ? { key: own, label: text(label) || own, active: active !== false, tags: texts(tags) }
    : undefined;
}

const field = (given: Record<string, unknown>) =>
  text(given.key) !== undefined && text(given.kind) !== undefined
    ? (given as unknown as FieldDef)
    : undefined;

function step(given: Record<string, unknown>): StepEntry | undefined {
  const name = text(given.step);
  return name === undefined ? undefined : { ...given, step: name, id: text(given.id) ?? name };
}

function spec(given: unknown): TypeSpec | undefined {
  if (!isRecord(given) || !Array.isArray(given.steps)) return undefined;
  return { ...given, fields: cleaned(given.fields, field), steps: cleaned(given.steps, step) };
}

function recordType(given: Record<string, unknown>): RecordType | undefined {
  const code = text(given.code);
  const base = text(given.base);
  const own = spec(given.spec);
  if (!code || base === undefined || typeof given.version !== 'number' || !own) return undefined;
  return {
    code,
    class: text(given.class) ?? 'event',
    base,
    name: text(given.name) || code,
    icon: text(given.icon) || 'file-document-outline',
    colour: text(given.colour) || 'neutral',
    counts: text(given.counts) ?? null,
    version: given.version,
    lines: texts(given.lines),
    sort: typeof given.sort === 'number' ? given.sort : 0,
    spec: own,
  };
}

export const cleanTypes = (types: unknown): RecordType[] => cleaned(types, recordType);

export const cleanCards = (cards: unknown): Record<string, string> | undefined =>
  isRecord(cards)
    ? Object.fromEntries(
        Object.entries(cards).filter((card): card is [string, string] => typeof card[1] === 'string'),
      )
    : undefined;

function withLists(version: unknown, lists: unknown, products: unknown): Defs | undefined {
  if (typeof version !== 'number' || !isRecord(lists)) return undefined;
  const named = Object.entries(lists).filter(([, items]) => Array.isArray(items));
  return {
    version,
    lists: Object.fromEntries(named.map(([name, items]) => [name, cleaned(items, listItem)])),
    products: texts(products),
    types: [],
  };
}

/** The definitions as `/meta` gives them: lists and products, without the types. */
export const fromMeta = (meta: unknown): Defs | undefined =>
  isRecord(meta) ? withLists(meta.defs_version, meta.lists, meta.products) : undefined;

/** With what `/types` answered. */
export function withTypes(defs: Defs, answer: unknown): Defs {
  const { types, cards } = isRecord(answer) ? answer : {};
  const own = cleanCards(cards);
  return { ...defs, types: cleanTypes(types), ...(own && { cards: own }) };
}

/** What the phone has kept. Nothing when it can't be used: the server has it all. */
export function parseKept(kept: string | null): Defs | undefined {
  try {
    const stored: unknown = JSON.parse(kept ?? '');
    const defs = isRecord(stored) ? withLists(stored.version, stored.lists, stored.products) : undefined;
    return defs && withTypes(defs, stored);
  } catch {
    return undefined;
  }
}

/** Whether the server has published something since. */
export const needsRefresh = (defs: Defs | undefined, version: unknown): boolean =>
  Number.isFinite(version) && defs?.version !== version;

export const typesMissing = (defs: Defs | undefined): boolean => !!defs && !defs.cards;
