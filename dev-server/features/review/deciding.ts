import type { Decision } from '@/records/decisions/Decision';
import type { Company } from '../../company/company';
import type { Viewer } from '../../company/people/people';

/** What a decision does, by what it is about: the answer's message, and how it is taken back. */
export type Decide = (
  company: Company,
  viewer: Viewer,
  decision: Decision,
) => { message: string; takeBack: () => void };

export const DECIDED = 'این مورد پیش‌تر تصمیم‌گیری شده است.';
