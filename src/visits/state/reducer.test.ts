import { exampleForm, exampleResult } from './examples.fixture';
import { initialState } from './initialState';
import { reducer } from './reducer';
import { hasContent, needsAnalysis, transcriptsChanged } from './report';
import type { VisitFormAction, VisitFormState } from './types';

const doing = (actions: VisitFormAction[], from = initialState()): VisitFormState =>
  actions.reduce(reducer, from);

const KARIMI = { id: 'doctor:17', label: '…' };
const loaded = (more = {}) =>
  doing([
    { type: 'customer', customer: KARIMI },
    { type: 'formLoaded', ref: KARIMI.id, data: exampleForm(more) },
  ]);

const analysed = (s: VisitFormState, more = {}) =>
  doing([{ type: 'analyzeStart' }, { type: 'analyzed', r: exampleResult(more), seconds: 3 }], s);

const clip = (id: number, key = `u${id}`): VisitFormAction[] => [
  { type: 'uploadStart', key, kind: 'voice', name: 'voice.m4a', mime: 'audio/mp4' },
  {
    type: 'uploadDone',
    key,
    r: { id, kind: 'voice', name: 'voice.m4a', mime: 'audio/mp4', url: `/uploads/${id}`, size: 9 },
  },
];

test('the server’s answer, come after the phone’s copy, takes back nothing that was chosen', () => {
  const s = doing(
    [
      { type: 'toggleProduct', p: 'لیپوما' },
      { type: 'set', patch: { double: true } },
    ],
    loaded(),
  );
  expect(s).toMatchObject({ guess: 'وکسترال', products: ['وکسترال', 'لیپوما'], double: true });
  expect(doing([{ type: 'formLoaded', ref: KARIMI.id, data: exampleForm() }], s)).toMatchObject({
    guess: 'وکسترال',
    products: ['وکسترال', 'لیپوما'],
    double: true,
  });
  // nobody could be chosen any more, nor the double visit be switched off
  const alone = { ...exampleForm(), companions: [] };
  expect(doing([{ type: 'formLoaded', ref: KARIMI.id, data: alone }], s).double).toBe(false);
});

describe('whatever the rep and the AI do, in whatever order', () => {
  /** A small generator, so that a failure can be seen again. */
  const dice = (seed: number) => {
    let state = seed;
    const next = () => {
      state = (state * 1103515245 + 12345) % 2147483648;
      return state / 2147483648;
    };
    return <Item>(items: readonly Item[]) => items[Math.floor(next() * items.length)] as Item;
  };

  const PRODUCTS = ['وکسترال', 'لیپوما'];
  const CHIPS = ['وکسترال: اثربخشی', 'وکسترال: ایمنی', 'لیپوما: قیمت', 'پیامی دیگر'];
  const TEXTS = ['گران است', 'در بازار نیست', 'خوب بود', ''];

  test.each([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12])('the visit stays whole (%d)', (seed) => {
    const pick = dice(seed);
    const some = <Item>(items: readonly Item[]) => items.filter(() => pick([true, false]));
    let typed = 0;
    const type = () => `متن ${++typed}`;
    /** What the rep typed and hasn't taken away. */
    const own = { fields: {} as Partial<VisitFormState>, rows: new Map<string, string>(), heard: '' };
    let s = loaded();

    const keyOf = (items: readonly { key: string }[]) => (items.length ? pick(items).key : '');
    const steps: (() => VisitFormAction[])[] = [
      () => [{ type: 'toggleProduct', p: pick(PRODUCTS) }],
      () => [{ type: 'toggleMessage', m: pick(CHIPS) }],
      () => [{ type: 'pickMessage', id: pick([1, 2, 3, 4, 5]) }],
      () => [{ type: 'setReaction', p: pick(PRODUCTS), r: pick(['مثبت', '']) }],
      () => [{ type: 'toggleEvent', i: pick([0, 1]) }],
      () => [{ type: 'customer', customer: pick([KARIMI, { id: 'pharmacy:4', label: '…' }]) }],
      () => [{ type: 'formLoaded', ref: 'doctor:17', data: exampleForm() }],
      () => clip(++typed),
      () => {
        const patch = { [pick(['summary', 'objections', 'reportText'])]: type() };
        Object.assign(own.fields, patch);
        return [{ type: 'set', patch }];
      },
      () => {
        const detail = type();
        own.rows.set(`k${s.seq + 1}`, detail);
        return [{ type: 'addMI', topic: 'قیمت رقیب', detail }];
      },
      () => {
        const [key, action] = [keyOf(s.fus), type()];
        if (!key) return [];
        own.rows.set(key, action);
        return [{ type: 'setFU', key, patch: { action } }];
      },
      () => {
        const key = keyOf(s.mi);
        own.rows.delete(key);
        return key ? [{ type: 'removeMI', key }] : [];
      },
      () => {
        // the rep corrects a clip while the analysis runs
        const key = keyOf(s.clips);
        if (!key || !s.analysis.busy) return [];
        own.heard = type();
        return [{ type: 'transcript', key, text: own.heard }];
      },
      () => {
        own.heard = ''; // from now on the AI has read it
        return [{ type: 'analyzeStart' }];
      },
      () => {
        if (!s.analysis.busy) return [];
        const parts = s.clips.map(({ id }) => ({ id: id as number, transcript: `شنیده ${++typed}` }));
        if (pick([false, false, true])) return [{ type: 'analyzeFailed', error: 'نشد', parts }];
        const r = exampleResult({
          products: some(PRODUCTS),
          messages_delivered: some(CHIPS),
          message_ids: some([1, 2, 3, 4]),
          objections: some(TEXTS),
          reaction: pick(['مثبت', null]),
          summary: pick(TEXTS),
          mi: some(TEXTS).map((detail) => ({ topic: null, detail })),
          followups: some(TEXTS).map((action) => ({ action })),
          proposals: { events: [{ title: 'همایش', type: pick(['سمینار', '']) }] },
          parts,
        });
        return [{ type: 'analyzed', r, seconds: 2 }];
      },
    ];

    for (let step = 0; step < 120; step++) {
      s = doing(pick(steps)(), s);
      const lists: unknown[][] = [s.products, s.messages, s.rejected, s.reactMine, s.msgIds, s.aiMessages];
      const keys = [...s.clips, ...s.atts, ...s.mi, ...s.fus].map(({ key }) => key);
      for (const list of [...lists, keys]) expect(new Set(list).size).toBe(list.length);
      if (s.guess) expect(s.products).toContain(s.guess);
      for (const id of s.msgIds) expect(s.messages).toContain(s.msgKeys[id]);
      expect(s).toMatchObject(own.fields);
      const rows = new Map([
        ...s.mi.map(({ key, detail }) => [key, detail] as const),
        ...s.fus.map(({ key, action }) => [key, action] as const),
      ]);
      for (const [key, text] of own.rows) expect(rows.get(key)).toBe(text);
      if (own.heard) expect(s.clips.map(({ transcript }) => transcript)).toContain(own.heard);
      expect(JSON.parse(JSON.stringify(s))).toEqual(s);
    }
  });
});

test('a new analysis changes no reaction that the rep has chosen, and fills in one that was cleared', () => {
  const reactions = { وکسترال: 'مثبت', لیپوما: 'مثبت', پرسیلا: 'مثبت' };
  const s = doing(
    [
      { type: 'setReaction', p: 'وکسترال', r: '' },
      { type: 'setReaction', p: 'لیپوما', r: 'منفی' },
    ],
    analysed(loaded(), { reactions }),
  );
  const again = analysed(s, { reactions });
  expect(again.reactions).toEqual({ ...reactions, لیپوما: 'منفی' });
  expect(doing([{ type: 'clearAnalysis' }], again).reactions).toEqual({ لیپوما: 'منفی' });
});

describe('another customer', () => {
  test('keeps the report and drops what belonged to the first', () => {
    const first = doing([...clip(5), { type: 'set', patch: { summary: 'خوب بود', placeId: 2 } }], loaded());
    expect(first).toMatchObject({ products: ['وکسترال'], guess: 'وکسترال' });
    const next = doing([{ type: 'customer', customer: { id: 'pharmacy:4', label: 'داروخانه' } }], first);
    expect(next).toMatchObject({
      products: [],
      guess: null,
      placeId: null,
      loadedFor: null,
      summary: 'خوب بود',
    });
    expect(next.clips).toHaveLength(1);
  });

  test('takes the place from a visit that waited on the phone, and the same customer leaves it', () => {
    const facts = {
      recordedAt: '2026-05-02T10:00:00',
      where: null,
      placeId: 2,
      fixAt: null,
      reason: '',
      record: null,
    };
    const waited = { ...loaded(), offline: facts };
    expect(doing([{ type: 'customer', customer: KARIMI }], waited).offline).toEqual(facts);
    const other = doing([{ type: 'customer', customer: { id: 'doctor:18', label: '…' } }], waited);
    expect(other.offline).not.toHaveProperty('placeId');
  });
});

test('the plan decides on a double visit, for the day of the visit, until the rep does', () => {
  const day = '2026-05-01';
  const s = loaded({ planned_doubles: [{ date: day, companion_id: 3 }] });
  const planned = doing([{ type: 'set', patch: { checkinNow: false, day } }], s);
  expect(planned).toMatchObject({ double: true, doubleWith: 3, doubleBy: 'plan' });
  expect(doing([{ type: 'set', patch: { day: '2026-04-30' } }], planned)).toMatchObject({ double: false });
  const own = doing(
    [
      { type: 'set', patch: { double: false } },
      { type: 'set', patch: { day } },
    ],
    planned,
  );
  expect(own).toMatchObject({ double: false, doubleBy: 'rep' });

  const facts = {
    recordedAt: `${day}T10:00:00`,
    where: null,
    placeId: null,
    fixAt: null,
    reason: '',
    record: null,
  };
  expect(doing([{ type: 'set', patch: { checkinNow: true } }], { ...s, offline: facts })).toMatchObject({
    doubleWith: 3,
  });
});

test('of two texts of one chip the rep may take one back, and a product takes its messages along', () => {
  const both = doing(
    [
      { type: 'pickMessage', id: 1 },
      { type: 'pickMessage', id: 2 },
    ],
    loaded(),
  );
  const one = doing([{ type: 'pickMessage', id: 1 }], both);
  expect(one).toMatchObject({ messages: ['وکسترال: اثربخشی'], msgIds: [2], guess: null });
  const more = doing(
    [
      { type: 'toggleMessage', m: 'لیپوما: قیمت' },
      { type: 'toggleProduct', p: 'وکسترال' },
    ],
    one,
  );
  expect(more).toMatchObject({ messages: ['لیپوما: قیمت'], msgIds: [], products: [] });
});

describe('a second analysis', () => {
  const found = { products: ['لیپوما'], summary: 'الف', mi: [{ topic: null, detail: 'ارزان شد' }] };

  test('brings back nothing that the rep took away or changed', () => {
    const first = analysed(loaded(), found);
    const key = first.mi[0]?.key as string;
    const changed = doing(
      [
        { type: 'toggleProduct', p: 'لیپوما' },
        { type: 'setMI', key, patch: { detail: 'ده درصد ارزان شد' } },
      ],
      first,
    );
    const second = analysed(changed, found);
    expect(second.products).toEqual([]);
    expect(second.mi.map(({ detail }) => detail)).toEqual(['ده درصد ارزان شد']);
    const removed = doing([{ type: 'removeMI', key }], second);
    expect(analysed(removed, found).mi).toEqual([]);
  });

  test('offers its reading beside the rep’s own only when it is new', () => {
    const own = doing([{ type: 'set', patch: { summary: 'من' } }], analysed(loaded(), found));
    expect(analysed(own, found).aiAlt).toEqual({});
    const offered = analysed(own, { ...found, summary: 'ب' });
    expect(offered).toMatchObject({ summary: 'من', aiAlt: { summary: 'ب' } });
    const declined = doing([{ type: 'aiAlt', key: 'summary', use: false }], offered);
    expect(analysed(declined, { ...found, summary: 'ب' }).aiAlt).toEqual({});
    const taken = doing([{ type: 'aiAlt', key: 'summary', use: true }], offered);
    expect(taken).toMatchObject({ summary: 'ب', aiAlt: {}, edited: {} });
  });

  test('keeps the category that the rep chose, and the type of an event that is proposed again', () => {
    const report = {
      objections: ['گران'],
      objection_cats: ['price'],
      proposals: { events: [{ title: 'همایش', type: '' }] },
    };
    const own = doing(
      [
        { type: 'set', patch: { objCats: { گران: 'stock' } } },
        { type: 'setEventType', i: 0, t: 'سمینار' },
      ],
      analysed(loaded(), report),
    );
    const second = analysed(own, report);
    expect(second.objCats).toEqual({ گران: 'stock' });
    expect(second).toMatchObject({ eventReqs: [0], proposals: { events: [{ type: 'سمینار' }] } });
    const declined = analysed(doing([{ type: 'toggleEvent', i: 0 }], second), report);
    expect(declined.eventReqs).toEqual([]);
  });
});

test('what changes while an analysis runs is still to be read; what it heard in a clip is not', () => {
  const parts = [{ id: 5, transcript: 'سلام' }];
  const report = doing(clip(5), loaded());
  expect(needsAnalysis(report)).toBe(true);
  const read = analysed(report, { parts });
  expect([needsAnalysis(read), transcriptsChanged(read)]).toEqual([false, false]);
  expect(transcriptsChanged(doing([{ type: 'transcript', key: 'u5', text: 'درود' }], read))).toBe(true);

  const meanwhile = doing([{ type: 'analyzeStart' }, ...clip(6)], report);
  expect(
    needsAnalysis(doing([{ type: 'analyzed', r: exampleResult({ parts }), seconds: 1 }], meanwhile)),
  ).toBe(true);
});

test('when the report is emptied the AI’s share goes, and the rep’s stays', () => {
  const s = doing(
    [
      { type: 'set', patch: { objections: 'من' } },
      { type: 'addFU', action: 'زنگ بزن' },
    ],
    analysed(loaded(), {
      summary: 'الف',
      objections: ['گران'],
      messages_delivered: ['پیامی دیگر'],
      followups: [{ action: 'نمونه' }],
    }),
  );
  const cleared = doing([{ type: 'clearAnalysis' }], s);
  expect(cleared).toMatchObject({ objections: 'من', summary: '', messages: [], analysedSig: null });
  expect(cleared.fus.map(({ action }) => action)).toEqual(['زنگ بزن']);
});

test('a file that the server finds to be speech becomes a clip, and one that has left doesn’t return', () => {
  const [start, done] = clip(7, 'f') as [VisitFormAction, VisitFormAction];
  const asFile = doing([{ ...start, kind: 'file' } as VisitFormAction, done]);
  expect([asFile.atts.length, asFile.clips.length]).toEqual([0, 1]);
  expect(doing([start, { type: 'removeUpload', key: 'f' }, done]).clips).toEqual([]);
});

test('an offered follow-up that is taken again stands there once', () => {
  const offered: VisitFormAction = { type: 'addFU', action: 'زنگ بزن', days: 3 };
  expect(doing([offered, offered]).fus).toHaveLength(1);
});

test('a file is something to save, also while it goes up or after it failed', () => {
  const [start] = clip(7) as [VisitFormAction];
  expect(hasContent(doing([start]))).toBe(true);
  expect(hasContent(doing([start, { type: 'uploadFailed', key: 'u7', error: 'نشد' }]))).toBe(true);
});

test('a new visit is another one, and goes on counting', () => {
  const first = doing([{ type: 'addFU' }, { type: 'addFU' }]);
  const next = doing([{ type: 'reset' }, { type: 'addMI' }], first);
  expect(next.clientId).not.toBe(first.clientId);
  expect(next.mi[0]?.key).toBe('k3');
});
