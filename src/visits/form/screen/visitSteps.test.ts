import * as fs from 'node:fs';
import { AppState } from 'react-native';
import { nextSession, setMode } from '@/core/client';
import { markNet } from '@/core/client/offline';
import { textStore } from '@/core/files';
import { openPage } from '@/core/navigation';
import { phone } from '@/platform/files/diskPhone.fixture';
import { discardDraft, drafts, isRecorded, keptFile } from '@/visits/drafts';
import { draftsIn } from '@/visits/drafts/book';
import { exampleForm, exampleResult } from '@/visits/state/examples.fixture';
import type { Surroundings } from '../controller/surroundings';
import { visitSteps } from './visitSteps';

jest.mock('expo-file-system', () => jest.requireActual('@/platform/files/diskPhone.fixture').fileSystem);
jest.mock('expo-file-system/legacy', () => jest.requireActual('@/platform/files/diskPhone.fixture').legacy);
jest.mock('expo/fetch', () => ({ fetch: jest.fn() }));
jest.mock('@/core/navigation', () => ({ openPage: jest.fn() }));
jest.mock('@/core/location', () => ({
  ...jest.requireActual('@/core/location/proof'),
  lastKnownProof: async () => null,
}));

type Reply = [status: number, data: object] | Promise<[status: number, data: object]>;

/** What the tests read of a body. */
interface Body {
  kind?: string;
  reason?: string;
  attachments: number[];
}

let uploads = 0;
/** Answers by the beginning of the address; the last entry that fits counts. */
let answers: Record<string, (body: Body) => Reply>;
const asked: [string, Body][] = [];
const callsTo = (address: string) => asked.filter(([one]) => one.startsWith(address));

const user = () => String(count);
let count = 0;

beforeEach(() => {
  count += 1; // an account of its own for each test: the book outlives it
  phone.begin();
  AppState.currentState = 'active';
  markNet(true);
  setMode('manager');
  asked.length = 0;
  jest.mocked(openPage).mockClear();
  answers = {
    '': () => [200, {}],
    'POST /uploads': (body) => [
      200,
      { id: ++uploads, ...body, kind: body.kind || 'image', url: '/u', size: 1 },
    ],
    'POST /extract': () => [200, exampleResult()],
    'POST /records': () => [200, { id: 70, message: 'ثبت شد' }],
  };
  global.fetch = jest.fn(async (address: string, { method, body, signal }: RequestInit) => {
    const call = `${method} ${address.split('/api/v1')[1]}`;
    const sent = typeof body === 'string' ? JSON.parse(body) : {};
    asked.push([call, sent]);
    const fitting = Object.keys(answers).filter((one) => call.startsWith(one));
    const stopped = new Promise<never>((_, reject) =>
      signal?.addEventListener('abort', () => reject(new Error())),
    );
    const reply = answers[fitting.at(-1) ?? '']?.(sent);
    const [status = 500, data] = (await Promise.race([reply, stopped])) ?? [];
    return new Response(JSON.stringify(data), { status, headers: { 'content-type': 'application/json' } });
  }) as never;
});
afterEach(() => fs.rmSync(phone.root, { recursive: true }));

const ME = { id: 'doctor:17', label: 'دکتر کریمی' };

/** A form with a customer, and what the rep is told and asked there. */
function open(more: Partial<Surroundings> = {}) {
  const steps = visitSteps(user());
  const toasts: string[] = [];
  const around: Surroundings = {
    toast: (text, tone = 'green') => void toasts.push(`${tone} ${text}`),
    lastWord: (text) => void toasts.push(`last ${text}`),
    askReason: jest.fn(async () => 'راه بسته بود'),
    data: exampleForm(),
    type: { code: 'visit', version: 1, spec: {} } as never,
    ownIssues: [],
    maxFiles: 3,
    liveMin: 30,
    proof: null,
    isRecording: false,
    isSaving: false,
    showReview: jest.fn(),
    touchOwn: jest.fn(),
    showOwn: jest.fn(),
    isInFront: () => true,
    ...more,
  };
  steps.surround(around);
  const close = steps.form.attach();
  steps.form.dispatch({ type: 'customer', customer: ME });
  return { ...steps, toasts, around, close, s: () => steps.form.now().s };
}

const recording = (name = 'voice.m4a') => {
  const uri = `${phone.root}/cache/${name}`;
  fs.writeFileSync(uri, 'speech');
  return { f: { uri, name, mime: 'audio/mp4' }, kind: 'voice' as const };
};

const settled = () => new Promise((done) => setTimeout(done, 30));

/** An answer that is given when the test says so. */
function later(data: [number, object]) {
  let give = () => {};
  const reply = new Promise<[number, object]>((done) => {
    give = () => done(data);
  });
  return { reply: () => reply, give: () => give() };
}

/** What the next start would find. */
async function onDisk() {
  const book = draftsIn(textStore('visit-draft-'), async () => {});
  await book.ready(user());
  return book.entries(user());
}

test('a file store that stops in any step of an upload leaves the copy, or the upload’s id', async () => {
  for (let step = 1; ; step++) {
    phone.switchOn();
    count += 1;
    const { form, files, s, close } = open();
    await form.flush();
    phone.switchOn(step);
    await files.add([recording()]);
    const wasStopped = phone.steps >= step;
    phone.switchOn();
    const [clip] = s().clips;
    const [entry] = await onDisk();
    const isWritten = entry?.s.clips[0]?.id !== undefined;
    const hasCopy = (await keptFile(clip?.key ?? '', { name: '' })) !== null;
    // without room for a copy the file went up from where it lay
    expect(isWritten || hasCopy || (clip?.id !== undefined && clip.mime === undefined)).toBe(true);
    close();
    if (wasStopped) continue;
    expect([isWritten, hasCopy]).toEqual([true, false]);
    break;
  }
});

describe('what ends after the visit was left', () => {
  test('an upload goes into the draft that holds the file', async () => {
    const { reply, give } = later([
      200,
      { id: 9, kind: 'voice', name: 'v', mime: 'audio/mp4', url: '/u', size: 1 },
    ]);
    answers['POST /uploads'] = reply;
    const { form, files, s } = open();
    const { draftId } = form.now();
    const added = files.add([recording()]);
    await settled();
    form.reset();
    give();
    await added;
    expect(s().clips).toEqual([]);
    expect(drafts.entry(user(), draftId)?.s.clips).toMatchObject([{ id: 9, status: 'ready' }]);
    expect(callsTo('POST /extract')).toEqual([]);
  });

  test('an upload of a deleted visit is deleted on the server', async () => {
    const { reply, give } = later([200, { id: 9, kind: 'voice', name: 'v', mime: '', url: '/u', size: 1 }]);
    answers['POST /uploads'] = reply;
    const { form, files, s } = open();
    const added = files.add([recording()]);
    await settled();
    await discardDraft(user(), form.now().draftId);
    expect(s().customer).toBeNull();
    give();
    await added;
    expect(callsTo('DELETE /uploads/9')).toHaveLength(1);
  });

  test('an analysis changes nothing, and doesn’t hold up the next visit’s', async () => {
    const first = later([200, exampleResult({ summary: 'از اولی' })]);
    answers['POST /extract'] = first.reply;
    const { form, analysis, s } = open();
    form.dispatch({ type: 'set', patch: { reportText: 'یک' } });
    const left = analysis.analyze();
    await settled();
    form.reset();
    form.dispatch({ type: 'customer', customer: ME });
    form.dispatch({ type: 'set', patch: { reportText: 'دو' } });
    answers['POST /extract'] = () => [200, exampleResult({ summary: 'از دومی' })];
    await analysis.analyze();
    first.give();
    await left;
    expect(s()).toMatchObject({ summary: 'از دومی', analysis: { busy: false } });
  });
});

describe('the analysis', () => {
  test('runs once more after it was asked for, however often', async () => {
    const { form, analysis } = open();
    form.dispatch({ type: 'set', patch: { reportText: 'یک' } });
    const run = analysis.analyze();
    await Promise.all([analysis.analyze(), analysis.analyze(), run]);
    expect(callsTo('POST /extract')).toHaveLength(2);
  });

  test('forgets what it reads of a file that is removed', async () => {
    const { reply, give } = later([200, exampleResult({ summary: 'از فایل' })]);
    const { form, files, s } = open();
    await files.add([recording()]);
    answers['POST /extract'] = reply;
    const run = files.add([recording('b.m4a')]);
    await settled();
    expect(s().analysis.busy).toBe(true);
    for (const { key } of s().clips) await files.remove(key);
    give();
    await run;
    await settled();
    expect(s()).toMatchObject({ summary: '', clips: [], analysis: { busy: false, result: null } });
    expect(form.now().holds).toBe(0);
  });

  test('an answer that is none counts as a failure, and keeps what was heard', async () => {
    const { files, s } = open();
    answers['POST /extract'] = ({ attachments }) => [
      502,
      { error: 'مدل پاسخ نداد', parts: [{ id: attachments[0], transcript: 'سلام' }] },
    ];
    await files.add([recording()]);
    expect(s()).toMatchObject({
      reviewOpen: true,
      analysis: { error: 'مدل پاسخ نداد' },
      clips: [{ transcript: 'سلام' }],
    });
    answers['POST /extract'] = () => [200, {}];
    await open().analysis.analyze();
  });
});

test('a visit takes so many files, and a recording that runs has its place', async () => {
  const { files, s, toasts, around, surround } = open();
  surround({ ...around, isRecording: true });
  await files.add([recording('a'), recording('b'), recording('c')]);
  expect(s().clips).toHaveLength(2);
  expect(toasts).toEqual(['amber حداکثر ۳ پیوست برای هر ویزیت.']);
  await files.add([recording('d')], { isSpoken: true });
  expect(s().clips).toHaveLength(3);
  expect(files.isFull()).toBe(true);
});

test('what was spoken until the phone was put away is kept there, where no timer runs', async () => {
  const { files } = open();
  answers['POST /uploads'] = () => new Promise(() => {});
  jest.useFakeTimers();
  void files.add([recording()], { isSpoken: true });
  for (let turn = 0; turn < 300; turn++) await Promise.resolve();
  jest.useRealTimers();
  const [clip] = (await onDisk())[0]?.s.clips ?? [];
  expect(await keptFile(clip?.key ?? '', { name: '' })).not.toBeNull();
});

test('a recording whose copy was never finished stands in its visit as failed, and stops the save', async () => {
  const mime = 'audio/mp4';
  const { form, close } = open();
  form.dispatch({ type: 'uploadStart', key: 'u-lost', kind: 'voice', name: 'voice.m4a', mime });
  await form.flush();
  close();
  const next = open();
  await settled();
  expect(next.s().clips).toMatchObject([{ name: 'voice.m4a', status: 'error' }]);
  await next.saving.save();
  expect(next.toasts).toEqual([expect.stringMatching(/^red فایل «voice.m4a» فرستاده نشده است/)]);
});

test('a file picked for a visit that is being saved, or has gone, isn’t left out in silence', async () => {
  const { form, files, toasts, around, surround } = open();
  const { draftId } = form.now();
  surround({ ...around, isSaving: true });
  await files.add([recording()], { draftId });
  surround(around);
  form.reset();
  await files.add([recording()], { draftId });
  expect(toasts).toEqual([
    'amber فایل اضافه نشد؛ این ویزیت در حال ثبت است.',
    'amber فایل اضافه نشد؛ ویزیتی که برای آن انتخاب شد دیگر روی فرم نیست.',
  ]);
});

describe('a save', () => {
  const ready = (more: Partial<Surroundings> = {}) => {
    const form = open(more);
    form.form.dispatch({ type: 'set', patch: { summary: 'خوب بود', vtype: 'phone' } });
    return form;
  };

  test('stores the visit once, takes it off the phone and opens its page', async () => {
    const { form, saving, s, toasts } = ready();
    await Promise.all([saving.save(), saving.save()]);
    expect(callsTo('POST /records')).toHaveLength(1);
    expect(toasts).toEqual(['green ثبت شد']);
    expect([s().customer, drafts.entries(user())]).toEqual([null, []]);
    expect(form.now().holds).toBe(0);
    expect(openPage).toHaveBeenCalledWith('/visit/70');
  });

  test('keeps its customer, whatever is tapped meanwhile', async () => {
    const { form, saving } = ready();
    const saved = saving.save();
    form.dispatch({ type: 'customer', customer: { id: 'doctor:18', label: 'دکتر راد' } });
    await saved;
    expect(callsTo('POST /records')).toMatchObject([[expect.anything(), { customer: ME.id }]]);
  });

  test('opens no page over another visit that the rep went to', async () => {
    await ready({ isInFront: () => false }).saving.save();
    expect(openPage).not.toHaveBeenCalled();
  });

  test('asks for the reason that the server wants, and sends the newest text with it', async () => {
    const { form, saving, around, s } = ready();
    answers['POST /records'] = ({ reason }) =>
      reason ? [200, { id: 70, message: '', review: true }] : [422, { error: 'دور است', code: 'reason_far' }];
    jest.mocked(around.askReason).mockResolvedValueOnce(null);
    await saving.save();
    expect(around.askReason).toHaveBeenCalledWith('علت نبود موقعیت', 'دور است');
    expect(s().summary).toBe('خوب بود');
    jest.mocked(around.askReason).mockImplementationOnce(async () => {
      form.dispatch({ type: 'set', patch: { summary: 'بهتر بود' } });
      return 'راه بسته بود';
    });
    await saving.save();
    expect(callsTo('POST /records').at(-1)?.[1]).toMatchObject({
      reason: 'راه بسته بود',
      summary: 'بهتر بود',
    });
  });

  test.each<[string, Reply]>([
    ['is lost', [408, {}]],
    ['is a gateway’s', [200, {}]],
  ])('whose answer %s leaves the visit in the queue, under its client id', async (_, reply) => {
    const { saving, s, toasts } = ready();
    const { clientId } = s();
    answers['POST /records'] = () => reply;
    await saving.save();
    expect(drafts.entries(user())).toMatchObject([{ state: 'queued', s: { clientId, summary: 'خوب بود' } }]);
    expect(toasts).toEqual([expect.stringContaining('صف ارسال')]);
    expect(s().customer).toBeNull();
  });

  test('after the session has ended leaves the visit in the queue, without a question', async () => {
    const { form, saving, toasts, around } = ready();
    form.dispatch({ type: 'set', patch: { vtype: 'in_person' } });
    answers['POST /records'] = () => {
      nextSession();
      return [401, {}];
    };
    await saving.save();
    expect(drafts.entries(user())).toMatchObject([{ state: 'queued' }]);
    expect(around.askReason).not.toHaveBeenCalled();
    expect(toasts).toEqual([expect.stringMatching(/^last نشست شما/)]);
  });

  test('after whose start rep mode was refused leaves the visit in the queue of that mode', async () => {
    setMode('rep');
    const { saving, around } = ready();
    answers['POST /records'] = () => {
      setMode('manager');
      return [403, { error: 'حالت مدرپ برای این حساب روشن نیست.' }];
    };
    await saving.save();
    expect(drafts.entries(user())).toMatchObject([{ state: 'refused', as: 'rep' }]);
    expect(around.askReason).not.toHaveBeenCalled();
  });

  test('whose session ends with an upload keeps the recording with the visit', async () => {
    const { files, saving, toasts, close } = ready();
    markNet(false);
    await files.add([recording()]);
    markNet(true);
    answers['PUT /uploads'] = () => {
      nextSession();
      close();
      return [401, {}];
    };
    await saving.save();
    expect(drafts.entries(user())).toMatchObject([
      { state: 'queued', s: { clips: [{ status: 'waiting' }] } },
    ]);
    expect(toasts).toEqual([expect.stringMatching(/^last نشست شما/)]);
  });

  test('offline and without a position asks why, and stays on the form without an answer', async () => {
    const { form, saving, around, s } = ready();
    form.dispatch({ type: 'set', patch: { vtype: 'in_person' } });
    markNet(false);
    jest.mocked(around.askReason).mockResolvedValueOnce(null);
    await saving.save();
    expect(s().summary).toBe('خوب بود');
    // saved once, it isn't thrown away like a draft
    expect(drafts.entries(user()).map(isRecorded)).toEqual([true]);
    await saving.save();
    expect(drafts.entries(user())).toMatchObject([
      { state: 'queued', s: { offline: { reason: 'راه بسته بود' } } },
    ]);
  });

  test('whose session ends over the question why leaves the visit in the queue', async () => {
    const { form, saving, around } = ready();
    form.dispatch({ type: 'set', patch: { vtype: 'in_person' } });
    markNet(false);
    jest.mocked(around.askReason).mockImplementationOnce(async () => {
      nextSession();
      return null;
    });
    await saving.save();
    expect(drafts.entries(user())).toMatchObject([{ state: 'queued' }]);
  });

  test('without room on the phone keeps the form', async () => {
    const { form, saving, s, toasts } = ready();
    await form.flush();
    markNet(false);
    phone.switchOn(1);
    await saving.save();
    expect(toasts).toEqual([expect.stringMatching(/^red ویزیت روی گوشی ذخیره نشد/)]);
    expect(s().summary).toBe('خوب بود');
  });

  test('without room on the phone or an answer leaves nothing to change: the server may have it', async () => {
    const { form, saving, s, toasts } = ready();
    await form.flush();
    phone.isFull = true;
    answers['POST /records'] = () => [504, {}];
    await saving.save();
    expect(toasts).toEqual([expect.stringMatching(/^red ویزیت فرستاده شد ولی پاسخ سرور نرسید/)]);
    expect(s().summary).toBe('');
    const [entry] = drafts.entries(user());
    expect(entry).toMatchObject({ state: 'queued', asked: true, s: { summary: 'خوب بود' } });
    expect(drafts.openDraft(user(), entry?.id)).toBeNull();
  });

  test('sends a failed recording again, and ends with its error when it fails for good', async () => {
    const { files, saving, s, toasts } = ready();
    answers['POST /uploads'] = () => [413, { error: 'فایل بزرگ است' }];
    await files.add([recording()]);
    await saving.save();
    expect(toasts).toEqual([expect.stringContaining('«voice.m4a»')]);
    expect(callsTo('POST /records')).toEqual([]);
    answers['POST /uploads'] = (body) => [200, { id: 5, ...body, url: '/u', size: 1 }];
    await files.retry(s().clips[0]?.key ?? '');
    await saving.save();
    expect(callsTo('POST /records')[0]?.[1]).toMatchObject({ attachments: [5] });
    expect(s().clips).toEqual([]);
  });

  test('of a visit that waited sends its first time, place and position', async () => {
    const { form, saving } = ready();
    const where = { lat: 35.7, lng: 51.4, accuracy: 9, trust: 'device' as const };
    const offline = {
      recordedAt: '2026-05-02T10:00:00',
      where,
      placeId: 2,
      fixAt: null,
      reason: 'دیر شد',
      record: null,
    };
    form.dispatch({ type: 'set', patch: { offline, vtype: 'in_person' } });
    await saving.save();
    expect(callsTo('POST /records')[0]?.[1]).toMatchObject({
      recorded_at: '2026-05-02T10:00:00',
      lat: 35.7,
      place_id: 2,
      reason: 'دیر شد',
    });
  });

  test.each([
    ['chosen anew', [1, 2, 3], { placeId: 3 }, 3],
    ['found anew when the customer has left the one that it waited with', [1, 3], {}, 1],
  ])('of a visit that waited sends the place %s', async (_, ids, patch, sent) => {
    const places = ids.map((id) => ({ id, kind: 'office', located: false }));
    const { form, saving } = ready({ data: exampleForm({ places }) });
    const offline = { recordedAt: '2026-05-02T10:00:00', where: null, placeId: 2, fixAt: null };
    form.dispatch({
      type: 'set',
      patch: { offline: { ...offline, reason: 'دیر شد', record: null }, vtype: 'in_person' },
    });
    form.dispatch({ type: 'set', patch });
    await saving.save();
    expect(callsTo('POST /records')[0]?.[1]).toMatchObject({ place_id: sent });
  });
});

test('a form that lay open overnight keeps the visit on its day', () => {
  const evening = new Date('2026-05-02T21:00:00').getTime();
  jest.useFakeTimers({ now: evening });
  const { form, s } = open();
  jest.setSystemTime(evening + 12 * 3_600_000);
  form.dispatch({ type: 'set', patch: { summary: 'خوب بود' } });
  expect(s()).toMatchObject({ checkinNow: false, day: '2026-05-02', time: '20:45' });
  jest.useRealTimers();
});
