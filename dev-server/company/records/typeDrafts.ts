/*
 * Builds the drafts from the published types it is given: copies of two of them with a field added
 * at the end, and one type written out in full. The copying spreads every level that it changes,
 * so the published types keep their own fields. What isn't changed, such as the steps within a
 * spec, is still shared with them and must not be edited in place.
 */
import type { RecordType } from '@/records/definitions/types';

/** What the planning unit is working on: nobody can record it yet. */
export function makeTypeDrafts(published: readonly RecordType[]): RecordType[] {
  // The number given here replaces the published type's own, but only until publication:
  // publishDraft counts on from the newest published version.
  const draftOf = (code: string, fields: RecordType['spec']['fields'], version = 1): RecordType[] => {
    // A code that nobody published gives an empty list, which the spread below drops, so a type
    // can be missing without breaking the rest.
    const type = published.find((one) => one.code === code);
    return type
      ? [{ ...type, version, spec: { ...type.spec, fields: [...type.spec.fields, ...fields] } }]
      : [];
  };
  // The first draft adds f3 behind the fields its type already has; a key must not repeat one of
  // those.
  return [
    ...draftOf('sample', [
      { key: 'f3', kind: 'yes_no', label: 'بیمار پیش‌تر این دارو را گرفته است', in_card: true },
    ]),
    // retired meanwhile
    ...draftOf('poll', [{ key: 'f1', kind: 'number', label: 'چند پزشک', whole: true, min: 1 }]),
    tour,
  ];
}

/** It was never published, and needs work: a line that is gone, a deep condition, a step of a newer app. */
const tour: RecordType = {
  code: 'tour',
  class: 'event',
  base: 'event',
  name: 'بازدید از کارخانه',
  icon: 'factory',
  colour: 'amber',
  counts: null,
  version: 0,
  lines: [],
  sort: 100,
  spec: {
    name: 'بازدید از کارخانه',
    description: 'پزشکان خط تولید را می‌بینند.',
    icon: 'factory',
    colour: 'amber',
    lines: ['Cardio', 'Oncology'],
    counts: null,
    fields: [
      { key: 'f1', kind: 'number', label: 'شمار مهمانان', stage: 'plan', whole: true, min: 1 },
      { key: 'f2', kind: 'yes_no', label: 'ناهار', stage: 'plan' },
      { key: 'f3', kind: 'choice', label: 'شهر', list: 'cities', stage: 'plan' },
      {
        key: 'f4',
        kind: 'text',
        label: 'رستوران',
        stage: 'plan',
        show_if: {
          all: [
            { field: 'f2', op: '=', value: true },
            {
              any: [
                { field: 'f1', op: '>', value: 10 },
                {
                  all: [
                    { field: 'f1', op: 'filled' },
                    { field: 'f3', op: '≠', value: 'tehran' },
                  ],
                },
              ],
            },
          ],
        },
      },
    ],
    steps: [
      { id: 'plan', step: 'plan', settings: { end_time: true } },
      { id: 'head', step: 'head', settings: { title: 'required' } },
      { id: 'fields', step: 'fields' },
      { id: 'safety', step: 'safety_briefing', settings: { minutes: 20 } },
      { id: 'done', step: 'done' },
    ],
  },
};
