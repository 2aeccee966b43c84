import type { RecordAnswer, RecordDetail } from '../RecordDetail';

/** The record that the server has answered with: one without values or rights still has a page. */
export const wholeRecord = (answer: RecordAnswer): RecordDetail => ({
  ...answer,
  values: answer.values ?? {},
  can: answer.can ?? {},
});
