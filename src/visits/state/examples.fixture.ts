import type { ExtractResult } from './extractResult';
import type { VisitFormData } from './formData';
import { initialState } from './initialState';
import { reducer } from './reducer';
import type { VisitFormAction, VisitFormState } from './types';

/** What the tests begin from. */
export const exampleResult = (more: Partial<ExtractResult> = {}): ExtractResult => ({
  products: [],
  messages_delivered: [],
  objections: [],
  reaction: null,
  summary: '',
  duration_minutes: null,
  mi: [],
  followups: [],
  medical_questions: [],
  compliance: null,
  transcript: '',
  ...more,
});

export const exampleForm = (more: Partial<VisitFormData> = {}): VisitFormData => ({
  c: {
    ctype: 'doctor',
    id: 17,
    title: 'دکتر مریم کریمی',
    specialty_fa: 'قلب و عروق',
    ranks: { وکسترال: 'A' },
  },
  vtypes: [
    ['in_person', '', 'حضوری'],
    ['phone', '', 'تلفنی'],
  ],
  places: [],
  max_m: 300,
  companions: [{ id: 3, name: 'سعید رحیمی', role: 'manager' }],
  planned_doubles: [],
  products: ['وکسترال', 'لیپوما'],
  due: [],
  msg_chips: ['وکسترال: اثربخشی', 'وکسترال: ایمنی', 'لیپوما: قیمت'],
  msg_chip_cats: {},
  msg_texts: {
    وکسترال: [
      { id: 1, type: 'اثربخشی', text: 'الف' },
      { id: 2, type: 'اثربخشی', text: 'ب' },
      { id: 3, type: 'ایمنی', text: 'پ' },
    ],
    لیپوما: [{ id: 4, type: 'قیمت', text: 'ت' }],
  },
  messages: {},
  reactions: ['مثبت', 'منفی'],
  topics: ['قیمت رقیب'],
  ...more,
});

/** A visit with its form data applied. */
export const exampleVisit = (id: string, ...actions: VisitFormAction[]): VisitFormState =>
  (
    [
      { type: 'customer', customer: { id, label: '…' } },
      { type: 'formLoaded', ref: id, data: exampleForm() },
      ...actions,
    ] as VisitFormAction[]
  ).reduce(reducer, initialState());

/** A clip and a text that the AI has read. */
export const analysedReport: VisitFormAction[] = [
  {
    type: 'set',
    patch: { reportText: ' درباره وکسترال صحبت شد ', objections: 'گران است\n\n در بازار نیست' },
  },
  { type: 'uploadStart', key: 'u1', kind: 'voice', name: 'voice.m4a' },
  {
    type: 'uploadDone',
    key: 'u1',
    r: { id: 9, kind: 'voice', name: 'voice.m4a', mime: 'audio/mp4', url: '/u/9', size: 1 },
  },
  { type: 'analyzeStart' },
  {
    type: 'analyzed',
    seconds: 4,
    r: exampleResult({
      products: ['وکسترال'],
      messages_delivered: ['وکسترال: ایمنی', 'پیامی دیگر'],
      message_cats: ['safety', 'other'],
      reactions: { وکسترال: 'مثبت' },
      medical_questions: ['تداخل؟'],
      followups: [{ action: 'نمونه ببر', due_days: 200 }],
      mi: [{ topic: 'قیمت رقیب', detail: 'ارزان شد' }],
      parts: [{ id: 9, transcript: 'سلام' }],
      proposals: {
        events: [{ title: 'همایش', type: '', products: [], audience: 'پزشکان' }],
        stated_ranks: [{ product: 'وکسترال', rank: 'A+' }],
      },
    }),
  },
  { type: 'addMI', topic: 'قیمت رقیب' },
  { type: 'addFU' },
];
