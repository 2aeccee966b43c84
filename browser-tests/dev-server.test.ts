import { addDays, daysBetween, isoDay } from '@/core/format';
import { publish } from '../dev-server/company/records/recordTypes';
import type { DevServer } from '../dev-server/server';
import { expect, PASSWORD, personBy, test } from './fixtures';

const PART = 262_144;

interface Sent {
  headers?: Record<string, string>;
  body?: unknown;
}

/** Calls the server as the app would, without a browser. */
async function call(server: DevServer, method: string, path: string, { headers, body }: Sent = {}) {
  const raw = Buffer.isBuffer(body);
  const type = raw ? 'application/octet-stream' : 'application/json';
  const answer = await fetch(`${server.address}/api/v1${path}`, {
    method,
    headers: { ...(body !== undefined && { 'Content-Type': type }), ...headers },
    body: raw ? new Uint8Array(body) : JSON.stringify(body),
  });
  return { status: answer.status, data: await answer.json() };
}

async function signedIn(server: DevServer, username: string) {
  const body = { username, password: PASSWORD, device: 'Android 34' };
  const { data } = await call(server, 'POST', '/auth/login', { body });
  return { Authorization: `Bearer ${data.token}` };
}

test('a file arrives in parts, once, and only for its owner', async ({ server }) => {
  const headers = await signedIn(server, 'rep');
  const bytes = Buffer.from(Array.from({ length: PART + 100 }, (_, at) => at % 251));
  const upload = '/uploads/parts/abcdefgh01234567';
  const body = { parts: 2, name: 'صدا.m4a', mime: 'audio/mp4', customer: 'doctor:17', kind: 'voice' };

  await call(server, 'PUT', `${upload}/0`, { headers, body: bytes.subarray(0, PART) });
  expect((await call(server, 'POST', upload, { headers, body })).status).toBe(409);
  await call(server, 'PUT', `${upload}/1`, { headers, body: bytes.subarray(PART) });
  const stranger = await signedIn(server, 'rep2');
  expect((await call(server, 'POST', upload, { headers: stranger, body })).status).toBe(409);

  const stored = (await call(server, 'POST', upload, { headers, body })).data;
  expect(stored).toMatchObject({ kind: 'voice', name: body.name, size: bytes.length });
  expect((await call(server, 'POST', upload, { headers, body })).data).toEqual(stored);

  const address = `${server.address}${stored.url}`;
  expect((await fetch(address)).status).toBe(401);
  const end = await fetch(address, { headers: { ...headers, Range: `bytes=${PART}-` } });
  expect(end.status).toBe(206);
  expect(Buffer.from(await end.arrayBuffer())).toEqual(bytes.subarray(PART));
});

test('rep mode is for managers with field work, and can be taken away', async ({ server }) => {
  const asRep = async (who: string) => ({ ...(await signedIn(server, who)), 'X-Zelvan-As': 'rep' });
  const field = await asRep('field');
  const manager = await asRep('manager');
  const user = async (headers: Record<string, string>) =>
    (await call(server, 'GET', '/me', { headers })).data.user;

  expect(await user(field)).toMatchObject({ role: 'rep', real_role: 'manager' });
  expect((await call(server, 'GET', '/notifications', { headers: field })).status).toBe(200);
  server.fieldWork('field', false);
  for (const headers of [field, manager]) {
    expect(await call(server, 'GET', '/notifications', { headers })).toEqual({
      status: 403,
      data: { error: 'حالت مدرپ برای این حساب روشن نیست.' },
    });
    expect(await user(headers)).toMatchObject({ role: 'manager' });
  }
});

test('a body that the interface does not know is refused by the name of its field', async ({ server }) => {
  const headers = await signedIn(server, 'rep');
  const body = { phone: '09121234567', more: 1 };
  const { status, data } = await call(server, 'PUT', '/account/phone', { headers, body });
  expect(status).toBe(400);
  expect(data.error).toContain('more');
});

test('an answer can be lost after the work was done, for one certain record, and tests see what came', async ({
  server,
}) => {
  const headers = await signedIn(server, 'rep');
  const save = (phone: string) => call(server, 'PUT', '/account/phone', { headers, body: { phone } });
  server.fault({ path: '/account', answer: 'lost', about: '09121234567' });
  await save('09351234567');
  await expect(save('09121234567')).rejects.toThrow();
  const { data } = await call(server, 'GET', '/profile', { headers });
  expect(data.user.phone).toBe('09121234567');
  expect(server.arrived('/account').map(({ username, body }) => [username, body])).toEqual([
    ['rep', { phone: '09351234567' }],
    ['rep', { phone: '09121234567' }],
  ]);
});

test('a visit is stored once, says why where it is unusual, and keeps its files', async ({ server }) => {
  const headers = await signedIn(server, 'rep');
  const { data: form } = await call(server, 'GET', '/visit-form?ctype=doctor&cid=1', { headers });
  const [place] = form.places;
  const upload = '/uploads/parts/abcdefgh01234567';
  await call(server, 'PUT', `${upload}/0`, { headers, body: Buffer.from('clip') });
  const join = { parts: 1, name: 'صدا.m4a', mime: 'audio/mp4', customer: 'doctor:1', kind: 'voice' };
  const { data: file } = await call(server, 'POST', upload, { headers, body: join });

  const body = {
    customer: 'doctor:1',
    vtype: 'in_person',
    absent: false,
    checkin: null,
    duration: 15,
    lat: place.lat,
    lng: place.lng,
    accuracy: 15,
    trust: 'device',
    place_id: place.id,
    fix_at: null,
    double_with: null,
    reason: '',
    recorded_at: null,
    samples: 0,
    summary: '',
    report_text: '',
    products: [],
    messages: [],
    message_cats: [],
    message_ids: [],
    reaction: null,
    reactions: {},
    objections: [],
    objection_cats: [],
    objection_products: [],
    mi: [],
    followups: [],
    compliance: null,
    attachments: [file.id],
    transcripts: {},
    medical_questions: [],
    request_medical: false,
    event_requests: [],
    request_rank: false,
    proposals: {},
    analysed: true,
    type: 'visit',
    version: 1,
    client_id: 'rabc12345',
    values: {},
  };
  const post = (change: object) =>
    call(server, 'POST', '/records', { headers, body: { ...body, ...change } });

  const yesterday = new Date(Date.now() - 86_400_000).toLocaleDateString('sv');
  for (const [change, code] of [
    [{ lat: place.lat + 0.1 }, 'reason_far'],
    [{ lat: null, lng: null }, 'reason_far'],
    [{ checkin: `${yesterday}T10:00` }, 'reason_late'],
    [{ attachments: [file.id, 999] }, undefined],
  ] as const) {
    const { status, data } = await post(change);
    expect([status, data.code]).toEqual([422, code]);
  }

  const far = { lat: place.lat + 0.1, reason: 'در بیمارستان دیدمشان.' };
  const { data: stored } = await post(far);
  expect(stored).toMatchObject({ review: true, duplicate: false });
  expect((await post(far)).data).toMatchObject({ id: stored.id, duplicate: true });
  expect(server.company.visits.filter(({ client_id }) => client_id === body.client_id)).toHaveLength(1);
  expect((await call(server, 'DELETE', `/uploads/${file.id}`, { headers })).status).toBe(409);

  // filled in before the type had a field more
  publish(server.company.definitions, 'visit', (type) => ({
    ...type,
    spec: { ...type.spec, fields: [...type.spec.fields, { key: 'f9', kind: 'text', required: true }] },
  }));
  const codes = [1, 2].map((version) => post({ version, client_id: `rolder123${version}` }));
  expect((await Promise.all(codes)).map(({ data }) => data.code)).toEqual([undefined, 'field']);

  const manager = await signedIn(server, 'manager');
  const { data: waiting } = await call(server, 'GET', '/visits?review=pending', { headers: manager });
  expect(waiting.rows[0].id).toBe(stored.id);
  const stranger = await signedIn(server, 'rep3');
  expect((await call(server, 'GET', `/visits/${stored.id}`, { headers: stranger })).status).toBe(403);
});

/** Somebody who has signed in, without a browser. */
async function userOf(server: DevServer, username: string) {
  const headers = await signedIn(server, username);
  return async (method: string, path: string, body?: unknown) =>
    (await call(server, method, path, { headers, body })).data;
}

test('a choice that a rule approves counts from the first day of its period, until the manager takes it back', async ({
  server,
}) => {
  const admin = await userOf(server, 'admin');
  const manager = await userOf(server, 'manager');
  const rep = await userOf(server, 'rep');
  const { draft } = await admin('GET', '/admin/periods');
  await admin('POST', '/admin/periods', { ...draft, title: 'فصل تازه', line: 'Cardio', approval: true });
  const period = server.company.periods.at(-1);
  const { suggestions } = await rep('GET', `/period?pid=${period?.id}`);
  const add = suggestions.slice(0, 20).map(({ cid }: { cid: number }) => cid);
  await rep('POST', `/period/${period?.id}/doctors`, { add, remove: [], reason: '' });
  await rep('POST', `/period/${period?.id}/submit`);
  const { rows: news } = await manager('GET', '/notifications');
  expect(news.slice(0, 2).map(({ title }: { title: string }) => title)).toEqual([
    'انتخاب پزشکان دوره سارا احمدی خودکار تأیید شد',
    'دوره «فصل تازه» باز شد',
  ]);

  const targets = async () => (await rep('GET', '/customers?type=doctor&page=1&target=1')).total;
  const before = await targets();
  expect(before).not.toBe(20);
  Object.assign(period ?? {}, { start: isoDay() });
  expect(await targets()).toBe(20);

  const { days } = await manager('GET', '/admin/auto-decisions?days=7&kind=selection');
  const { undo } = await manager('POST', `/admin/auto-decisions/${days[0].rows[0].id}/reverse`, {
    note: 'کم است.',
  });
  expect(await targets()).toBe(before);
  await manager('POST', `/undo/${undo}`);
  expect(await targets()).toBe(20);
});

test('whoever looks at a rep reads the same goal, coverage and score; what was refused counts in none', async ({
  server,
}) => {
  const { company } = server;
  const admin = await userOf(server, 'admin');
  const manager = await userOf(server, 'manager');
  const rep = await userOf(server, 'rep');
  const { id } = personBy(server, 'rep');
  const isTheirs = (row: { rep: { id: number | string } }) => String(row.rep.id) === id;
  const figures = async (period: string) => {
    const { k, by_type } = await rep('GET', `/rep/home?period=${period}`);
    const told = ({ target, target_done, coverage }: typeof k) => ({ target, target_done, coverage });
    for (const [who, path] of [
      [manager, '/admin/home'],
      [admin, '/admin/reps'],
    ] as const) {
      const { rows } = await who('GET', `${path}?period=${period}`);
      expect(told(rows.find(isTheirs))).toEqual(told(k));
    }
    const { tiles } = await rep('GET', `/bi/rep?period=${period}`);
    const goal = tiles.find(({ metric }: { metric: string }) => metric === 'goal');
    expect([goal.value, goal.target]).toEqual([k.target_done, k.target]);
    const scoresFor = async (who: typeof rep): Promise<Record<string, number>> => {
      const { blocks } = await who('GET', `/bi/team?period=${period}`);
      const { rows } = blocks.find((block: { kind: string }) => block.kind === 'scorecard');
      return Object.fromEntries(
        rows.map((row: { rep: { id: number }; total: number }) => [row.rep.id, row.total]),
      );
    };
    const scores = await scoresFor(manager);
    expect(await scoresFor(admin)).toMatchObject(scores);
    const records = by_type.reduce((sum: number, { n }: { n: number }) => sum + n, 0);
    return { ...told(k), score: scores[id] ?? 0, records };
  };

  await figures('quarter');
  const before = await figures('30');
  expect(Math.min(before.target_done, before.records, before.score)).toBeGreaterThan(0);
  for (const visit of company.visits)
    if (String(visit.rep_id) === id) Object.assign(visit, { review: 'rejected', valid: false });
  for (const record of company.records)
    if (record.rep_id === id) record.decision = { ok: false, at: '', by: null, note: '' };
  const after = await figures('30');
  expect(after).toMatchObject({ target: before.target, target_done: 0, coverage: 0, records: 0 });
  expect(after.score).toBeLessThan(before.score);
});

test('a rep hears nothing of what other lines think of a doctor', async ({ server }) => {
  const doctor = server.company.customers.find(({ type, id }) => type === 'doctor' && id === 10);
  const day = isoDay();
  Object.assign(doctor ?? {}, {
    grades: { نوروویس: { grade: null, kol: true, day }, لیپیناب: { grade: 'C', kol: false, day } },
  });
  server.company.visits = server.company.visits.filter(({ cid }) => cid !== 10);
  const rep = await userOf(server, 'rep');
  const { today_plans, plan } = await rep('GET', '/rep/home');
  const planned = today_plans.find(({ cid }: { cid: number }) => cid === 10);
  expect(planned.customer).toMatchObject({ rank: 'C', badge: 'C' });
  expect(plan.map(({ rank }: { rank: string }) => rank)).not.toContain('');
  const { rows } = await rep(
    'GET',
    `/customers?type=doctor&page=1&q=${encodeURIComponent(doctor?.name ?? '')}`,
  );
  expect(rows[0]).toMatchObject({ rank: 'C', badge: 'C' });
  expect(await rep('GET', '/nba/10')).toMatchObject({ focus_product: 'لیپیناب' });
});

test('what a decision told a rep is gone once it is taken back', async ({ server }) => {
  const manager = await userOf(server, 'manager');
  const rep = await userOf(server, 'rep');
  const { id } = personBy(server, 'rep');
  const visit = server.company.visits.find(
    ({ rep_id, review }) => String(rep_id) === id && review === 'pending',
  );
  const news = async () =>
    (await rep('GET', '/notifications')).rows.map(({ title }: { title: string }) => title);
  const before = await news();
  const { undo } = await manager('POST', '/admin/decide', {
    kind: 'visit',
    id: visit?.id,
    ok: true,
    note: '',
  });
  const [told] = await news();
  expect(told).toMatch(/^ویزیت \D+ تأیید شد$/);
  await manager('POST', `/undo/${undo}`);
  expect(await news()).toEqual(before);
});

test('an automatic month gives every doctor time between two visits, and every day its part', async ({
  server,
}) => {
  const rep = await userOf(server, 'rep');
  const { month } = await rep('GET', `/calendar?d=${addDays(isoDay(), 32)}`);
  const since = server.company.plans.length;
  await rep('POST', '/plans/month/auto', { month: month.key, per_day: 8 });
  const added = server.company.plans.slice(since).sort((one, two) => one.date.localeCompare(two.date));
  const gaps = added.flatMap((one, at) => {
    const next = added.slice(at + 1).find(({ cid }) => cid === one.cid);
    return next ? [daysBetween(one.date, next.date)] : [];
  });
  expect(added.length).toBeGreaterThan(80);
  expect(Math.min(...gaps)).toBeGreaterThanOrEqual(5);
  expect(new Set(added.map(({ date }) => date)).size).toBeGreaterThan(15);
});
