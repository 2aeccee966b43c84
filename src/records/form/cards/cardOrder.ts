import { familyOfType, type RecordType, stepEntries } from '@/records/definitions';

const REQUEST_CARDS = ['customer', 'fields'] as const;
const OTHER_CARDS = ['plan', 'place', 'head', 'fields', 'attendance', 'done'] as const;

export type CardName = (typeof REQUEST_CARDS)[number] | (typeof OTHER_CARDS)[number];

/** The cards that a type's form may have, in the order of its steps. */
export function cardOrder(type: RecordType): CardName[] {
  const isRequest = familyOfType(type) === 'request';
  const known: readonly string[] = isRequest ? REQUEST_CARDS : OTHER_CARDS;
  const steps = stepEntries(type.spec).map(({ step }) => step);
  const order = [...new Set(steps)].filter((step) => known.includes(step)) as CardName[];
  // a day and the fields are asked without a step of their own, too
  if (!isRequest && !order.includes('plan')) order.unshift('plan');
  if (!order.includes('fields')) {
    const head = order.indexOf('head');
    order.splice(head < 0 ? order.length : head + 1, 0, 'fields');
  }
  return order;
}
