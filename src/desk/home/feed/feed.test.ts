import { type LiveEvent, linesOf, merged, pageOf } from './lines';

const event = (id: number, more: Partial<LiveEvent> = {}): LiveEvent => ({
  id,
  time: '۰۹:۳۰',
  text: `رویداد ${id}`,
  ...more,
});

test('polls of any size, order and overlap leave the lines that all events at once would', () => {
  // the same numbers at every run
  let state = 7;
  const below = (top: number) => {
    state = (state * 48271) % 2147483647;
    return state % top;
  };
  for (let run = 0; run < 200; run++) {
    const all = Array.from({ length: 5 + below(80) }, (_, at) => event(at + 1, { text: `کار ${below(12)}` }));
    const initial = all.slice(0, below(5));
    let kept: LiveEvent[] = [];
    for (let done = initial.length; done < all.length; ) {
      const next = Math.min(all.length, done + 1 + below(45));
      const poll = all.slice(Math.max(0, done - below(10)), next);
      kept = merged(kept, below(2) ? poll : poll.reverse());
      done = next;
    }
    const lastThirty = all.slice(-30);
    const seen = [...new Map([...initial, ...lastThirty].map((one) => [one.id, one])).values()];
    expect(linesOf(kept, initial)).toEqual(linesOf(seen, []));
    expect(linesOf(kept, initial)[0]?.id).toBe(all.length);
  }
});

test('what was repeated stands once, with its newest time', () => {
  const visit = { actor: 'سارا احمدی', text: 'ویزیت ثبت کرد', ref: 'visit:4' };
  const events = [
    event(3, { ...visit, time: '۱۰:۰۰' }),
    event(2, visit),
    event(1, { ...visit, ref: 'visit:5' }),
  ];
  expect(linesOf(events, [])).toEqual([
    {
      id: 3,
      time: '۱۰:۰۰',
      who: visit.actor,
      actor: visit.actor,
      text: visit.text,
      ref: 'visit:4',
      times: 2,
    },
    expect.objectContaining({ id: 1, times: 1 }),
  ]);
});

test('the actor stands apart only where the text doesn’t begin with the name', () => {
  const named = { actor: 'سارا', text: 'سارا برنامه فرستاد' };
  const [polled, first] = linesOf(
    [event(2, named)],
    [{ id: 1, ts: '2026-05-02T08:05:00', actor: 'سارا', text: 'رسید' }],
  );
  expect([polled?.actor, first?.actor, first?.time]).toEqual([undefined, undefined, '۰۸:۰۵']);
});

test.each([
  ['visit:4', '/visit/4'],
  ['doctor:17', '/customer/doctor/17'],
  ['user:R105', '/admin/rep/R105'],
  ['user:105', undefined],
  ['period:2', undefined],
  ['visit', undefined],
  ['', undefined],
])('%s opens %s', (ref, page) => expect(pageOf(ref)).toBe(page));
