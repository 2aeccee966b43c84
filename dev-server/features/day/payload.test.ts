/*
 * Checks that the bodies which the app's form helpers build get through the schemas with which the
 * server parses them. The first test walks the tiles of the sheet, builds a body for those that
 * open here, and parses it as a calendar record or as a plan, depending on what the tile stands
 * for. The others cover planning several customers at once and planning a missed visit again.
 */
import { chosenOf, tileOpens } from '@/day/adding/chosen';
import { bulkPayload, EMPTY, planPayload } from '@/day/adding/planForm';
import { tilesOf } from '@/day/adding/tiles';
import { redoPayload } from '@/day/items/redoPayload';
import type { PlanEntry } from '@/day/PlanEntry';
import type { Defs } from '@/records/definitions';
import { buildBody } from '@/records/form/body';
import { initialForm } from '@/records/form/initialForm';
import { makeDefinitions, offeredTypes } from '../../company/records/recordTypes';
import { recordBodies } from '../records/payload';
import { bulkBody, planBody } from './payload';

jest.mock('@/records/definitions/keeper', () => ({}));

const DAY = '2026-10-08';
const kinds = { visit: 'ویزیت', double: 'دابل', office: 'کار دفتری', meeting: 'جلسه', leave: 'مرخصی' };
const definitions = makeDefinitions();
const types = offeredTypes(definitions);
const defs = { version: 1, lists: definitions.lists, types } as unknown as Defs;
const typed = {
  ...EMPTY,
  title: ' جلسه فروش ',
  note: ' با نمونه ',
  time: '10:30',
  customer: { id: 'center:1', label: 'بیمارستان مهر' } as never,
};

// In the second case no type is found for a tile, so tileOpens and chosenOf have only undefined
// and the code to go by.
test.each([
  ['with the types of the company', defs],
  ['before any type is known', undefined],
])('the server takes what every tile of the sheet sends, %s', (_, known) => {
  const sent = tilesOf(known, kinds, true).flatMap<object>(({ code }) => {
    const type = known && types.find((one) => one.code === code);
    if (tileOpens(type) !== 'here') return [];
    const chosen = chosenOf(code, type);
    if (chosen.record) {
      const form = { ...initialForm(chosen.record, { today: DAY }), title: 'گزارش', time: '10:00' };
      const who = { role: 'rep', forOther: false } as const;
      return [recordBodies.calendar.parse(buildBody(chosen.record, form, { today: DAY, who }))];
    }
    // Both an empty and a filled form are sent. Tiles that need a customer skip the empty one, as
    // planBody refuses a visit without a customer.
    return [EMPTY, typed].flatMap((form) => {
      if (chosen.needsCustomer && !form.customer) return [];
      const body = planPayload(form, chosen, DAY, '102');
      // The round trip through JSON drops undefined keys, as sending does, so only what travels is
      // compared.
      expect(JSON.parse(JSON.stringify(planBody.parse(body)))).toEqual(JSON.parse(JSON.stringify(body)));
      return [body];
    });
  });
  // Without this the test would also pass if no tile opened here and nothing were parsed.
  expect(sent.length).toBeGreaterThan(4);
});

test('the doctors of a centre go out together, without a time', () => {
  const body = bulkPayload(typed, ['doctor:3', 'doctor:9'], chosenOf('double', undefined), DAY, 102);
  // The title and time of the form must stay out, since bulkBody is strict. The note arrives
  // trimmed.
  expect(bulkBody.parse(body)).toEqual({
    date: DAY,
    kind: 'double',
    customers: ['doctor:3', 'doctor:9'],
    companion: 102,
    note: 'با نمونه',
  });
});

test('a missed visit is planned again with its type while the company has that', () => {
  const missed = {
    id: 5,
    date: '2026-10-06',
    kind: 'visit',
    state: 'missed',
    label: 'دکتر کاظمی',
    ctype: 'doctor',
    cid: 7,
    of: { code: 'launch', base: 'visit' },
    companion_id: 102,
  } as PlanEntry;
  const again = (isOffered: boolean) =>
    planBody.parse(redoPayload(missed, { day: DAY, time: '' }, () => isOffered));
  expect(again(true)).toMatchObject({ type: 'launch', customer: 'doctor:7', time: null, companion: null });
  // The key itself has to be absent, because planBody takes a missing type but not null.
  expect(again(false)).not.toHaveProperty('type');
});
