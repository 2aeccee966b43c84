import { comparePersian } from '@/core/format';
import type { TeamKpiRow, TeamRep } from '@/desk/team';
import { fold } from '@/services/customers';

export interface RepFilter {
  text: string;
  /** Null for all, here and below. */
  manager: string | null;
  line: string | null;
  unit: string | null;
}

export const NO_FILTER: RepFilter = { text: '', manager: null, line: null, unit: null };

interface Option {
  value: string;
  label: string;
}

/** What the filter bar offers; a list with nothing to choose from doesn't show. */
export interface FilterChoices {
  /** The bar shows at all. */
  isShown: boolean;
  managers: readonly Option[];
  lines: readonly Option[];
  units: readonly Option[];
}

/** So few reps are seen at a glance. */
const FEW = 5;

const managerOf = ({ manager_id }: TeamRep) => (manager_id ? String(manager_id) : '');

function optionsOf(values: readonly (string | null | undefined)[], labelOf = (value: string) => value) {
  const distinct = [...new Set(values)].filter((value): value is string => !!value);
  if (distinct.length < 2) return [];
  return distinct.sort(comparePersian).map((value) => ({ value, label: labelOf(value) }));
}

export function choicesOf(rows: readonly TeamKpiRow[]): FilterChoices {
  if (rows.length <= FEW) return { isShown: false, managers: [], lines: [], units: [] };
  const reps = rows.map(({ rep }) => rep);
  const nameOf = (id: string) => reps.find((rep) => managerOf(rep) === id)?.manager_name || id;
  return {
    isShown: true,
    managers: optionsOf(reps.map(managerOf), nameOf),
    lines: optionsOf(reps.map(({ line }) => line)),
    units: optionsOf(reps.map(({ unit }) => unit)),
  };
}

/** Only what the bar shows counts: nobody could see why the other reps are missing. */
export function inForce(filter: RepFilter, { isShown, managers, lines, units }: FilterChoices): RepFilter {
  const among = (options: readonly Option[], chosen: string | null) =>
    options.some(({ value }) => value === chosen) ? chosen : null;
  return {
    text: isShown ? filter.text : '',
    manager: among(managers, filter.manager),
    line: among(lines, filter.line),
    unit: among(units, filter.unit),
  };
}

export function matches({ rep }: TeamKpiRow, { text, manager, line, unit }: RepFilter): boolean {
  const wanted = fold(text);
  return (
    [rep.name, rep.username, String(rep.id)].some((one) => fold(one).includes(wanted)) &&
    (manager === null || managerOf(rep) === manager) &&
    (line === null || rep.line === line) &&
    (unit === null || rep.unit === unit)
  );
}
