import { allFigures, rows } from '@/core/reads';
import type { TeamCalendar } from './TeamCalendar';

/** The answer with its rows, and with figures that can be added up: they may come as texts. */
export const wholeTeam = (answer: TeamCalendar): TeamCalendar => ({
  ...answer,
  team: answer.team && allFigures(answer.team),
  rows: rows(answer.rows)
    .filter(({ rep }) => rep)
    .map((week) => ({ ...week, cells: week.cells?.map((day) => day && allFigures(day)) })),
});
