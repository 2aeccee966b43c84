import { api, type Verbs } from '@/core/client';
import { uploadIds, type VisitFormState } from '@/visits/state';

/** Nobody waits for it: a file that no visit holds only takes up room on the server. */
export function deleteUploads(s: VisitFormState, server: Pick<Verbs, 'delete'> = api): void {
  for (const id of uploadIds(s)) server.delete(`/uploads/${id}`).catch(() => {});
}
