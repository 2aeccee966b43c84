import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import type { FieldDef } from '@/records/definitions';
import type { StepSettingDef } from '../TypeCatalogue';
import { insertToken, newLlmStep, sampleNames, unknownTokens } from './llm/prompt';
import { testBody } from './llm/testBody';
import { IntInput } from './settings/IntInput';

jest.mock('@/records/definitions/keeper', () => ({ useDefs: () => undefined }));

test('inputs that are cited one after another stand behind one another', () => {
  const first = insertToken('از این بخوان', { start: 3, end: 6 }, 'report');
  expect(first.text).toBe('از {report} بخوان');
  expect(insertToken(first.text, first.selection, 'field:f1').text).toBe('از {report}{field:f1} بخوان');
  expect(insertToken('متن', undefined, 'day').text).toBe('متن{day}');
});

test('a prompt tells what it needs, and what nobody knows', () => {
  const fields: FieldDef[] = [
    { key: 'f1', kind: 'text' },
    { key: 'f2', kind: 'photo' },
  ];
  expect(unknownTokens('{report} {memo} {field:f1} {field:f2} {memo}', fields)).toEqual([
    'memo',
    'field:f2',
    'memo',
  ]);
  expect([sampleNames('{day}'), sampleNames('{day} {title} {title}'), sampleNames(null)]).toEqual([
    ['report'],
    ['title'],
    ['report'],
  ]);
  expect(testBody({}, ['report'], { report: 'متن' }, '۷۰۰۱')).toEqual({ settings: {}, record_id: 7001 });
  expect(testBody({}, ['report', 'title'], { report: 'متن' }, 'x')).toEqual({
    settings: {},
    inputs: { report: 'متن', title: '' },
  });
});

test('a new AI step takes the first free number', () => {
  const ids = ['ai_1', 'ai_3'].map((id) => ({ id, step: 'llm' }));
  expect(newLlmStep(ids).id).toBe('ai_2');
});

const days = { key: 'days', label: 'روز', kind: 'int', default: 3, required: true, min: 1, max: 5 };

function Days() {
  const [value, setValue] = useState<unknown>(5);
  return <IntInput t={days as StepSettingDef} value={value} onChange={setValue} />;
}

test('a required number that is emptied shows its default only once it is left', () => {
  render(<Days />);
  const input = () => screen.getByLabelText('روز');
  fireEvent.changeText(input(), '');
  expect(input().props.value).toBe('');
  fireEvent.changeText(input(), '۸');
  expect(input().props.value).toBe('۸');
  screen.getByText('عددی از ۱ تا ۵ بنویسید.');
  fireEvent.changeText(input(), '');
  fireEvent(input(), 'blur');
  expect(input().props.value).toBe('۳');
});
