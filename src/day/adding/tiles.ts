import { type Defs, isBuiltin, typeDef, typesOf } from '@/records/definitions';
import type { PlanKind } from '../PlanEntry';

export interface Tile {
  code: string;
  name: string;
  icon: string;
  colour: string;
}

/** How the kinds look that the company has no type for. */
const LOOKS: Readonly<Record<PlanKind, Pick<Tile, 'icon' | 'colour'>>> = {
  visit: { icon: 'stethoscope', colour: 'blue' },
  double: { icon: 'account-multiple-outline', colour: 'blue' },
  office: { icon: 'briefcase-outline', colour: 'teal' },
  meeting: { icon: 'account-group-outline', colour: 'teal' },
  leave: { icon: 'beach', colour: 'amber' },
};

type Kinds = Readonly<Record<string, string>>;

/** What can be added to a day: visits, calendar items, and for a rep also events. */
export function tilesOf(defs: Defs | undefined, kinds: Kinds, isRep: boolean): Tile[] {
  const plain = (kind: PlanKind): Tile[] => {
    const name = kinds[kind];
    return name ? [{ code: kind, name, ...LOOKS[kind] }] : [];
  };
  const visit = (kind: 'visit' | 'double') => {
    const type = typeDef(defs, kind);
    return type && kinds[kind] ? [type] : plain(kind);
  };
  const ownVisits = typesOf(defs, { bases: ['visit', 'double'], classes: ['event'] }).filter(
    (type) => !isBuiltin(type) && kinds[type.base],
  );
  const calendar = typesOf(defs, { families: ['calendar'] });
  return [
    ...visit('visit'),
    ...visit('double'),
    ...ownVisits,
    ...(calendar.length > 0 ? calendar : (['office', 'meeting', 'leave'] as const).flatMap(plain)),
    ...(isRep ? typesOf(defs, { families: ['activity'] }) : []),
  ].map(({ code, name, icon, colour }) => ({ code, name, icon, colour }));
}
