/** What each score of a criterion stands for. */
export const ANCHORS: Partial<Record<number, string>> = {
  1: 'ضعیف',
  2: 'نیازمند بهبود',
  3: 'قابل قبول',
  4: 'خوب',
  5: 'عالی',
};
