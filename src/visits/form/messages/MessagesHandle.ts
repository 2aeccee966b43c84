import type { VisitFormHandle } from '../controller/VisitFormHandle';
import type { Delivered } from './offeredMessages';

/** As little of the visit as possible: whatever else is typed into the form leaves the messages as they are drawn. */
export interface MessagesHandle extends Pick<VisitFormHandle, 'dispatch' | 'data'> {
  s: Delivered;
}
