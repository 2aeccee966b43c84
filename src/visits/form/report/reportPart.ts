import { type Part, shows } from '../controller/part';

export const REPORT = shows(
  ['clips', 'atts', 'reportText', 'analysis'],
  [
    'rec',
    'saving',
    'hasContent',
    'restored',
    'draftId',
    'dispatch',
    'addFiles',
    'expectFiles',
    'remove',
    'retry',
  ],
);

/** What the report shows of the form. */
export type ReportPart = Part<typeof REPORT>;
