import { otherPeriod } from './TeamAiSummary';

test.each<[summary: object, shown: Parameters<typeof otherPeriod>[1], told: RegExp | undefined]>([
  [{ period_key: 'quarter', period: 'این فصل' }, { period: 'plan', label: 'پاییز Cardio' }, undefined],
  [
    { period_key: '30', period: '۳۰ روز اخیر' },
    { period: 'month', label: 'این ماه' },
    /«۳۰ روز اخیر».*«این ماه»/,
  ],
  [
    { period_key: 'plan', period: 'پاییز CNS' },
    { period: 'plan', label: 'پاییز Cardio' },
    /«پاییز CNS».*«پاییز Cardio»/,
  ],
  // the label isn't there yet
  [{ period_key: 'plan', period: 'پاییز CNS' }, { period: 'plan' }, undefined],
  [{ period_key: '30' }, { period: 'month' }, /«۳۰ روز اخیر».*«این ماه»/],
  [{ period: '۳۰ روز اخیر' }, { period: 'month', label: 'این ماه' }, undefined],
])('a summary of %j where %j is shown', (summary, shown, told) => {
  const text = otherPeriod(summary, shown);
  if (told) expect(text).toMatch(told);
  else expect(text).toBeUndefined();
});
