export { useNow } from './controller/useNow';
export { useVisitForm } from './controller/useVisitForm';
export type * from './controller/VisitFormHandle';
export { checkinError } from './saving/checks';
