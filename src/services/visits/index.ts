export type { VisitCustomer, VisitRow } from './VisitRow';
