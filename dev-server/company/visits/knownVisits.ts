/*
 * Adds hand-made visits of the last days to a company that already has people, customers and
 * visits. Its inner `add` fills in an ordinary visit and lets each call override what is special
 * about it. Evaluations are then hung on two of the double visits, and at the end ordinary visits
 * of the team are turned into waiting ones. That last step counts what already waits, so it has to
 * follow every `add`. New visits stand in the order of the calls, not of their check-ins.
 */
import { addDays, isoDay, localStampSeconds } from '@/core/format';
import { scoreOf } from '@/evaluation/scores/scoreOf';
import type { Company } from '../company';
import { type Customer, refOf } from '../customers/customers';
import { addFile } from '../files/files';
import { samplePicture, sampleVoice } from '../files/sampleFiles';
import { queueAnalysis } from './analyses';
import { defaultSpec } from './evalForms';
import { makeVisit, type Visit } from './visits';

/** How many visits of the first manager's team wait for a decision: one more than fits a page. */
const PENDING = 21;

/**
 * `validityOf` looks at `review` first, so these count as waiting and not as invalid, although
 * `valid` is false.
 */
const waits = { review: 'pending', valid: false } as const;

/** The last days' visits that show something worth seeing, each with what makes it so. */
export function addKnownVisits(company: Company): void {
  const { people, customers, visits, files } = company;
  // People have text ids, while visits and evaluations hold numbers.
  const idOf = (username: string) => Number(people.find((one) => one.username === username)?.id);
  const rep = idOf('rep');
  const rep2 = idOf('rep2');
  const manager = idOf('manager');
  const line = people.find(({ username }) => username === 'rep')?.line;
  const [first = '', second = ''] = line?.products ?? [];
  const today = isoDay();

  // `ref` is type and id, as in "doctor:1", and `ago` counts days back from today. What is in
  // `more` comes last and wins, even where it is null or undefined.
  function add(ref: string, ago: number, time: string, more: Partial<Visit>): Visit {
    // The customer has to exist: the cast hides a failed search, and the next line would throw.
    const customer = customers.find((one) => refOf(one) === ref) as Customer;
    const place = customer.places[0];
    const visit = makeVisit({
      id: (visits.at(-1)?.id ?? 4000) + 1,
      ctype: customer.type,
      cid: customer.id,
      rep_id: rep,
      line: line?.name ?? '',
      checkin: `${addDays(today, -ago)}T${time}`,
      lat: customer.lat,
      lng: customer.lng,
      accuracy: 18,
      trust: 'device',
      place_id: place?.id ?? null,
      distance: place?.located ? 12 : null,
      products: [first],
      reaction: customer.type === 'doctor' ? 'مثبت' : null,
      reactions: customer.type === 'doctor' ? { [first]: 'مثبت' } : {},
      summary: 'درباره نتیجه درمان بیماران تازه صحبت شد.',
      ...more,
    });
    // Pushed at once, because the next call reads its id from the last visit: after 4100 comes
    // 4101.
    visits.push(visit);
    return visit;
  }

  /** An analysis that was asked for some time ago. */
  const minutesAgo = (minutes: number) => queueAnalysis(Date.now() - minutes * 60_000);

  // one for each reason why a visit waits
  add('doctor:1', 3, '11:10', {
    ...waits,
    late: true,
    reason: 'گوشی خاموش شده بود.',
    created_at: `${addDays(today, -1)} 09:20:00`,
  });
  // Only `trust` differs from an ordinary visit; the position and the short distance stay.
  add('doctor:5', 2, '10:00', { ...waits, trust: 'mocked' });
  // Without a position there is nothing to trust or to measure from, so all five are cleared
  // together.
  add('doctor:9', 2, '12:15', {
    ...waits,
    lat: null,
    lng: null,
    accuracy: null,
    trust: null,
    distance: null,
    reason: 'زیرزمین بود و آنتن نداشت.',
  });
  // The check-in at 18:40 lies outside the hours in `off_time`, 11:00 to 12:00.
  add('doctor:10', 1, '18:40', { ...waits, off_time: '۱۱:۰۰ تا ۱۲:۰۰', reason: 'دکتر دیر رسید.' });
  add('doctor:7', 1, '16:05', { ...waits, distance: 2300, reason: 'در بیمارستان دیدمشان.' });

  // decided, and still open to a correction
  add('doctor:7', 1, '09:30', {
    review: 'approved',
    review_note: 'توضیح کافی است.',
    late: true,
    reason: 'سفر',
  });
  // came from a phone that had no connection
  add('pharmacy:2', 1, '13:00', {
    recorded_at: `${addDays(today, -1)}T13:12:40`,
    created_at: `${addDays(today, -1)} 17:45:10`,
  });
  // Nobody was met, so the product, reaction and summary that `add` fills in have to be emptied.
  add('doctor:9', 1, '14:20', { absent: true, products: [], reaction: null, reactions: {}, summary: '' });

  // positions that could teach a place where it is: one place, two places, and one without a shown position
  add('doctor:2', 1, '10:30', { lat: 35.7412, lng: 51.3755 });
  // The second place instead of the first, which `add` would take.
  add('doctor:3', 1, '11:30', {
    place_id: customers.find((one) => refOf(one) === 'doctor:3')?.places[1]?.id,
  });
  // The position is known but not how exact it is; null replaces the usual 18.
  add('pharmacy:1', 1, '12:00', { lat: 35.7301, lng: 51.3402, accuracy: null });

  // a whole report
  const upload = (name: string, mime: string, kind: string, bytes: Buffer) => {
    // Stored under the rep's id as text, the form that people's ids have.
    const { id } = addFile(files, String(rep), { name, mime, kind }, bytes);
    const file = files.get(id);
    // The visit will hold this id, so the file is marked as used as soon as it is stored.
    if (file) file.inUse = true;
    return id;
  };
  // The two products were received differently, so the single reaction is null and `reactions` has
  // one for each.
  add('doctor:1', 1, '17:00', {
    products: [first, second],
    reaction: null,
    reactions: { [first]: 'مثبت', [second]: 'مردد' },
    messages: [`${first}: اثربخشی`],
    message_cats: ['efficacy'],
    message_ids: [301, 303],
    objections: ['قیمت بالا'],
    objection_cats: ['price'],
    objection_products: [second],
    medical_q: ['مصرف همزمان با وارفارین چه خطری دارد؟'],
    samples: 2,
    transcript: 'دکتر گفت بیماران از دارو راضی‌اند، ولی یکی از آنها دچار ادم شده است.',
    attachments: [
      {
        id: upload('voice.wav', 'audio/wav', 'voice', sampleVoice()),
        transcript: 'دکتر گفت بیماران راضی‌اند.',
      },
      { id: upload('قفسه.png', 'image/png', 'file', samplePicture()), caption: 'قفسه داروخانه کنار مطب' },
      { id: upload('مقاله.txt', 'text/plain', 'file', Buffer.from('چکیده مقاله')) },
    ],
    compliance: [
      {
        type: 'adverse_event',
        label: 'عارضه دارویی',
        quote: 'یکی از آنها دچار ادم شده است',
        note: 'باید ظرف ۲۴ ساعت به واحد پزشکی گزارش شود.',
        severity: 'high',
        source: 'rule',
      },
    ],
    compliance_status: 'flag',
    chat: [
      { role: 'user', text: 'برای اعتراض قیمت چه بگویم؟' },
      { role: 'assistant', text: 'هزینه یک ماه درمان را با رقیب مقایسه کنید.' },
    ],
  });

  // a type that the company made: one field depends on another, and the AI proposes a value for the third
  add('doctor:7', 1, '17:30', {
    type_code: 'launch',
    values: { f1: true, f3: [upload('استند.png', 'image/png', 'file', samplePicture())] },
    transcript: 'گزارش کامل از معرفی محصول تازه.',
    analysis: minutesAgo(55),
  });

  // reports that the AI has read, with and without findings of the rep's own, and one that it couldn't read
  const read = { analysis: null, summary: '', products: [], reaction: null, reactions: {} };
  // «کامل» is the word for which extractions.ts finds everything that a report can hold. The rep's
  // own fields are blank, so nothing of his stands beside it.
  add('doctor:10', 1, '08:30', { ...read, analysis: minutesAgo(50), transcript: 'گزارش کامل ویزیت امروز.' });
  // What follows `...read` fills some of the blanked fields again: these are the rep's own
  // findings next to the AI's.
  add('doctor:5', 1, '08:50', {
    ...read,
    analysis: minutesAgo(40),
    products: [second],
    messages: [`${second}: مقایسه`],
    message_cats: ['efficacy'],
    summary: `از ${second} راضی بود.`,
    transcript: 'گزارش کامل: برای دستیاران بخش یک جلسه علمی می‌خواهد.',
  });
  // No special word here: the usual reading finds the named product and makes a follow-up of the
  // sentence with «قرار شد».
  add('doctor:9', 1, '09:05', {
    ...read,
    analysis: minutesAgo(30),
    transcript: `درباره ${first} حرف زدیم و قرار شد مقاله بفرستم.`,
  });
  // «خطا» is the word that makes the reading fail.
  add('doctor:7', 1, '09:15', { ...read, analysis: minutesAgo(20), transcript: 'خطا' });
  // the time for review is over
  add('doctor:1', 4, '10:10', { ...read, analysis: minutesAgo(4 * 1440), transcript: 'گزارش کامل' });

  // double visits: to confirm, to evaluate, one with a draft, and an evaluation that the rep hasn't read
  const double = (companion: number) =>
    ({ type_code: 'double', double_with: companion, double_status: 'pending' }) as const;
  add('center:1', 1, '15:00', double(manager));
  add('doctor:1', 1, '15:40', double(manager));
  // Kept for its id, which the draft below needs.
  const begun = add('doctor:4', 2, '16:30', { ...double(manager), rep_id: rep2 });
  // Here the rep is the companion, so he too has a double visit to confirm.
  add('doctor:4', 1, '16:50', { ...double(rep), rep_id: rep2 });
  // The status comes after the spread, or it would stay pending.
  const judged = add('doctor:10', 5, '11:00', { ...double(manager), double_status: 'confirmed' });
  const stamp = localStampSeconds(Date.now() - 3_600_000);
  const scores = { c2: 4, c3: 4, c5: 3, c6: 4, c7: 2, c8: 3, c10: 5, c11: 4, c12: 4, c14: 3, c15: 4 };
  // Worked out from the scores, so that the final evaluation's total and level agree with them.
  const { total, level } = scoreOf(defaultSpec, scores);
  // What the draft and the final evaluation share; each adds its own visit, scores and outcome.
  const evaluation = {
    code: 'doctor',
    version: 4,
    evaluator_id: manager,
    notes: { c2: 'هدف را پیش از ورود گفت.' },
    goal: 'گرفتن تعهد برای سه بیمار تازه',
    strengths: 'با پزشک راحت و محترمانه صحبت می‌کند.',
    coaching: 'سؤال‌های باز بیشتری بپرسد.',
    followup_due: null,
    followup_id: null,
    ack_at: null,
    rep_comment: null,
    created_at: stamp,
    updated_at: stamp,
  };
  // An evaluation has its visit's id, as in `makeEvaluations`. The draft has only two scores and
  // no total, level or final time.
  company.evaluations.push(
    {
      ...evaluation,
      id: begun.id,
      visit_id: begun.id,
      rep_id: rep2,
      status: 'draft',
      scores: { c2: 4, c3: 3 },
      agreed_action: '',
      total: null,
      level: '',
      final_at: null,
    },
    {
      ...evaluation,
      id: judged.id,
      visit_id: judged.id,
      rep_id: rep,
      status: 'final',
      scores,
      agreed_action: 'تمرین پاسخ به اعتراض قیمت',
      total,
      level,
      final_at: stamp,
    },
  );

  // the rest of the team's waiting visits
  const team = new Set(
    people.filter(({ managerId }) => managerId === String(manager)).map(({ id }) => Number(id)),
  );
  // If five of the team's visits wait by now, 16 more are needed to reach 21.
  let left = PENDING - visits.filter((one) => one.review === 'pending' && team.has(one.rep_id)).length;
  // From the end of the list, on a reversed copy, so that `visits` keeps its order. The first rep
  // is left out: his waiting visits are the ones made above.
  for (const visit of visits.toReversed().filter((one) => team.has(one.rep_id) && one.rep_id !== rep)) {
    if (left === 0) break;
    // A visit with a review, a companion or an absent customer keeps its state and doesn't use up
    // the count.
    if (visit.review || visit.double_with || visit.absent) continue;
    // The distance falls with the count, so that no two are alike: 2140 at 16, 2050 at 15, and 790
    // for the last.
    Object.assign(visit, { ...waits, distance: 700 + left * 90, reason: 'در راهروی بیمارستان دیدمشان.' });
    left -= 1;
  }
}
