import type { RecordPart } from '@/visits/state';
import type { RecordedVisit, VisitPayload } from './types';

/** The request that carries a visit: as a record, when the phone knows the visit's type. */
export const visitRequest = (
  body: VisitPayload,
  record: RecordPart | null,
  clientId: string,
): { path: '/records'; body: RecordedVisit } | { path: '/visits'; body: VisitPayload } =>
  record && clientId
    ? { path: '/records', body: { ...body, ...record, client_id: clientId } }
    : { path: '/visits', body };
