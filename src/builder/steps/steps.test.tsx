import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import type { FieldDef } from '@/records/definitions';
import type { EditorContext } from '../parts';
import { exampleCatalogue as catalogue, exampleSpec } from '../spec/example.fixture';
import type { StepSettingDef } from '../TypeCatalogue';
import { EventSection } from './event';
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

const held = exampleSpec({
  steps: [
    { id: 'approval_before', step: 'approval_before', on: false, settings: { people_invited: true } },
    ...['checkin', 'place_time', 'approval'].map((step) => ({ id: step, step })),
  ],
});

function Held() {
  const [spec, set] = useState(held);
  const one = { type: { code: 'own', name: 'همایش' } };
  const ctx = { page: { catalogue }, one, spec, loaded: held, level: 'builder', set };
  return <EventSection ctx={ctx as unknown as EditorContext} />;
}

test('an approval that counts the invited still does once it is switched on, and says that nobody is', () => {
  render(<Held />);
  fireEvent.press(screen.getByRole('switch', { name: 'مدیر پیش از برگزاری تأیید می‌کند' }));
  screen.getByText(/^تعداد مخاطب از دعوت‌شدگان خوانده می‌شود/);
  screen.getByRole('button', { name: 'تعداد مخاطب از: شمار دعوت‌شدگان' });
});
