import type { CustomerRef, PickedCustomer } from '@/services/customers';
import { cleanFormData } from './cleanFormData';
import type { PlannedDouble, VisitFormData } from './formData';
import { type Timed, visitDay } from './times';
import type { OfflineFacts, VisitFormState } from './types';

/** The label of a customer of whom only the reference is known, until the form data say more. */
export const NAMELESS = '…';

export const unnamed = (id: CustomerRef): PickedCustomer => ({ id, label: NAMELESS });

/** Empty without a customer, or while the name isn't known. */
export const nameOf = (customer: PickedCustomer | null): string =>
  customer && customer.label !== NAMELESS ? customer.label : '';

/** Ids are numbers here and texts there. */
const holds = (rows: readonly { id: number }[], id: number | null) =>
  id !== null && rows.some((row) => String(row.id) === String(id));

/** The double visit that the plan has for the visit's day. */
export const plannedDouble = (s: Timed & Pick<VisitFormState, 'plannedDoubles'>): PlannedDouble | undefined =>
  s.plannedDoubles.find(({ date }) => date === visitDay(s));

/** The plan makes a visit a double one, until the rep decides. */
export function followPlan(s: VisitFormState): VisitFormState {
  if (s.doubleBy === 'rep') return s;
  const planned = plannedDouble(s);
  if (planned) return { ...s, double: true, doubleWith: planned.companion_id, doubleBy: 'plan' };
  return s.doubleBy === 'plan' ? { ...s, double: false, doubleWith: null, doubleBy: null } : s;
}

/** The facts of a visit that waited on the phone, with its place to be found anew. */
export function withoutPlace(offline: OfflineFacts | null): OfflineFacts | null {
  if (!offline) return null;
  const { placeId, ...facts } = offline;
  return facts;
}

/** The report stays; what belongs to the customer is asked again. */
export const chooseCustomer = (s: VisitFormState, customer: PickedCustomer | null): VisitFormState => ({
  ...s,
  customer,
  loadedFor: null,
  vtype: 'in_person',
  absent: false,
  placeId: null,
  double: false,
  doubleWith: null,
  doubleBy: null,
  plannedDoubles: [],
  products: s.products.filter((product) => product !== s.guess),
  guess: null,
  offline: s.customer?.id === customer?.id ? s.offline : withoutPlace(s.offline),
});

/** The first product on offer, when the doctor has a rank for it and nothing was chosen. */
function guessFrom({ products: [first], c }: VisitFormData, chosen: readonly string[]): string | null {
  return first !== undefined && !chosen.length && c?.ranks?.[first] ? first : null;
}

/** Takes what the form needs of the customer's data. A product is guessed once: the rep may have taken it out. */
export function applyForm(s: VisitFormState, ref: CustomerRef, answer: VisitFormData): VisitFormState {
  const data = cleanFormData(answer);
  const { c, vtypes, companions } = data;
  const guess = s.loadedFor === ref ? s.guess : guessFrom(data, s.products);
  const msgKeys = Object.fromEntries(
    Object.entries(data.msg_texts).flatMap(([product, texts]) =>
      texts.map(({ id, type }) => [id, `${product}: ${type}`]),
    ),
  );
  const hasCompanion = holds(companions, s.doubleWith);
  return followPlan({
    ...s,
    msgKeys,
    guess,
    products: guess === null || s.products.length > 0 ? s.products : [guess],
    customer:
      s.customer && c ? { ...s.customer, label: c.title, sub: subOf(c) ?? s.customer.sub } : s.customer,
    loadedFor: ref,
    msgChips: data.msg_chips,
    chipCats: data.msg_chip_cats,
    msgIds: s.msgIds.filter((id) => Object.hasOwn(msgKeys, id)),
    vtype: vtypes.some(([key]) => key === s.vtype) ? s.vtype : (vtypes[0]?.[0] ?? 'in_person'),
    placeId: holds(data.places, s.placeId) ? s.placeId : null,
    doubleWith: hasCompanion ? s.doubleWith : null,
    // the rep may have just switched it on, and choose somebody next
    double: s.double && (s.doubleWith === null ? companions.length > 0 : hasCompanion),
    plannedDoubles: data.planned_doubles,
  });
}

const subOf = (c: NonNullable<VisitFormData['c']>) => (c.ctype === 'doctor' ? c.specialty_fa : c.kind_fa);
