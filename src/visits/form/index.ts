export { checkinError } from './controller/checks';
export { useNow } from './controller/useNow';
export type * from './controller/VisitFormHandle';
export { useVisitForm } from './screen/useVisitForm';
