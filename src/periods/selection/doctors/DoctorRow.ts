import type { SelectionDoctor, SuggestedDoctor } from '@/periods/model';

/** What a list of doctors reads of each, chosen or suggested. */
export type DoctorRow = Pick<
  SelectionDoctor & SuggestedDoctor,
  'cid' | 'name' | 'grade' | 'specialty' | 'city' | 'last_visit'
>;
