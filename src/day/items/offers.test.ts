import type { PlanEntry } from '../PlanEntry';
import { offersOf } from './offers';

const TODAY = '2026-10-07';
const DAYS = { past: '2026-10-06', today: TODAY, later: '2026-10-08' };

const customer = { ctype: 'doctor', id: 7, title: 'دکتر منوچهر کاظمی' } as const;
const of = (base: string, tick: boolean) => ({ code: 'own', base, tick });

type Item = Partial<PlanEntry>;
const visit: Item = { kind: 'visit', customer };
const double: Item = { kind: 'double', customer };
const office: Item = { kind: 'office' };
const meeting: Item = { kind: 'meeting' };
const leave: Item = { kind: 'leave' };
const ticked: Item = { kind: 'office', of: of('office', true) };
const unticked: Item = { kind: 'office', of: of('office', false) };

test.each<[keyof typeof DAYS, PlanEntry['state'], Item, rep: string, manager: string]>([
  ['today', 'planned', visit, 'move cancel start', 'move cancel'],
  ['today', 'planned', double, 'move cancel start', 'move cancel'],
  ['today', 'planned', { ...visit, customer: null }, 'move cancel', 'move cancel'],
  ['today', 'planned', office, 'move cancel tick', 'move cancel tick'],
  ['today', 'planned', leave, 'move cancel', 'move cancel'],
  ['today', 'planned', ticked, 'move cancel tick', 'move cancel tick'],
  ['today', 'planned', unticked, 'move cancel', 'move cancel'],
  ['today', 'done', { ...visit, visit_id: 4001 }, 'view', 'view'],
  ['today', 'done', visit, '', ''],
  ['today', 'cancelled', visit, 'cancel', 'cancel'],
  ['today', 'missed', meeting, 'tick', 'tick'],
  ['later', 'planned', visit, 'move cancel', 'move cancel'],
  ['later', 'planned', office, 'move cancel', 'move cancel'],
  ['later', 'cancelled', meeting, 'cancel', 'cancel'],
  ['past', 'planned', visit, '', ''],
  ['past', 'planned', office, 'tick', 'tick'],
  ['past', 'missed', visit, 'redo', 'redo'],
  ['past', 'missed', double, 'redo', 'redo'],
  ['past', 'missed', meeting, 'tick', 'tick'],
  ['past', 'missed', ticked, 'tick', 'tick'],
  ['past', 'missed', leave, '', ''],
  ['past', 'cancelled', visit, '', ''],
  ['past', 'done', { ...double, visit_id: 4001 }, 'view', 'view'],
])('%s, %s: %j offers the rep "%s" and a manager "%s"', (day, state, item, rep, manager) => {
  const entry = { date: DAYS[day], state, customer: null, ...item } as PlanEntry;
  const offered = (isRep: boolean) =>
    Object.entries(offersOf(entry, TODAY, isRep))
      .filter(([, can]) => can)
      .map(([what]) => what)
      .join(' ');
  expect([offered(true), offered(false)]).toEqual([rep, manager]);
});
