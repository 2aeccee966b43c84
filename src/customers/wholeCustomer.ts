import { rows, type Sent, withFigures } from '@/core/reads';
import type { Customer } from './Customer';
import type { CustomerLine } from './CustomerLine';

type SentCustomerLine = Sent<CustomerLine, 'products' | 'line_products' | 'scale'>;

const wholeLine = (line: SentCustomerLine): CustomerLine => ({
  ...line,
  products: rows(line.products),
  line_products: rows(line.line_products),
  scale: rows(line.scale),
});

export type SentCustomer = Sent<
  Customer,
  | 'tabs'
  | 'visits'
  | 'list_reps'
  | 'fus'
  | 'mi'
  | 'messages'
  | 'linked_doctors'
  | 'staff'
  | 'places'
  | 'lines'
>;

/** The answer with all its lists: one that is empty may come as null, or not at all. */
export const wholeCustomer = (answer: SentCustomer): Customer => ({
  ...answer,
  c: withFigures(answer.c, ['per_month', 'freq', 'lat', 'lng', 'kol']),
  tabs: rows(answer.tabs),
  visits: rows(answer.visits),
  list_reps: rows(answer.list_reps),
  fus: rows(answer.fus),
  mi: rows(answer.mi),
  messages: answer.messages ?? {},
  linked_doctors: rows(answer.linked_doctors),
  staff: rows(answer.staff),
  places: rows(answer.places).map((place) => withFigures(place, ['visits', 'lat', 'lng'])),
  lines: rows(answer.lines).map(wholeLine),
});
