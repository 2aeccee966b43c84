/*
 * Plays a support bot with canned answers, a quota for each person and threads that are kept in
 * memory. When the feature is set up, every person gets four seeded threads, built with the same
 * helpers that later record live messages. A new message passes the quota check, then the thread
 * lookup, is counted and stored, and is answered after a pause by matching its text. Threads,
 * messages and reports draw their ids from one counter, and a thread can be reached only by its
 * owner.
 */
import { setTimeout as wait } from 'node:timers/promises';
import { z } from 'zod';
import type {
  SupportHome,
  SupportLink,
  SupportMessage,
  SupportReply,
  SupportThreadDetail,
} from '@/assistant/support/types';
import { localStampSeconds } from '@/core/format';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';

const CAP = 10;
const USED_AT_FIRST = 8;
const THINKING_MS = 1500;

const PLAN = 'برنامه ماه را چطور بچینم؟';
const WAITING = 'چرا ویزیت من منتظر تأیید مانده است؟';
const OFFLINE = 'بدون اینترنت هم می‌توانم ویزیت ثبت کنم؟';

const LONG_ANSWER = `برنامه ماه را در چهار گام می‌چینید. هر وقت خواستید می‌توانید کار را نیمه‌کاره بگذارید و بعد ادامه دهید.

گام ۱، انتخاب پزشکان:
1. از «بیشتر» بخش «برنامه‌ریزی» را باز کنید.
2. ماه را از بالای صفحه انتخاب کنید.
3. پزشکانی را که این ماه می‌بینید تیک بزنید. پزشکان گرید A+ و A از پیش تیک دارند.

گام ۲، پخش در روز‌ها:
- روی هر روز بزنید و پزشکان همان منطقه را به آن روز بکشید.
- عدد کنار روز می‌گوید چند ویزیت دارد؛ بیش از ۱۲ ویزیت در یک روز زرد می‌شود.
- تعطیلات رسمی خاکستری است و ویزیت نمی‌گیرد.

گام ۳، فعالیت‌ها و ویزیت دابل:
- جلسه‌ها و مرخصی‌ها را هم همین‌جا بگذارید تا ظرفیت روز درست حساب شود.
- برای ویزیت دابل نام همراه را انتخاب کنید؛ او همان لحظه خبردار می‌شود.

گام ۴، ارسال برای تأیید:
1. دکمه «ارسال برای تأیید» پایین صفحه است.
2. تا وقتی مدیر آن را ندیده، می‌توانید برنامه را پس بگیرید و تغییر دهید.
3. اگر برگشت بخورد، دلیلش بالای همان صفحه نوشته می‌شود.`;

const GUIDE: SupportLink = {
  ref: 'guide:plan',
  kind: 'guide',
  url: '/api/v1/support/guide/plan',
  title: 'چیدن برنامه ماه، از انتخاب پزشک تا ارسال برای تأیید',
  sub: 'راهنما، بخش ۴',
};
const VIDEO: SupportLink = {
  ref: 'video:visit',
  kind: 'video',
  url: '/api/v1/support/guide/visit',
  title: 'ثبت ویزیت در سه دقیقه',
  sub: 'ویدیو، ۳ دقیقه',
};

/**
 * The keys are the last segment of the urls in GUIDE and VIDEO, so a link with a new segment needs
 * an entry here to get its own title.
 */
const PAGES: Record<string, string> = { plan: GUIDE.title, visit: VIDEO.title };

/** A text that begins so is a report. */
const REPORTS = [
  { lead: 'گزارش مشکل', kind: 'bug', kind_fa: 'مشکل' },
  { lead: 'پیشنهاد', kind: 'suggestion', kind_fa: 'پیشنهاد' },
  { lead: 'گلایه', kind: 'complaint', kind_fa: 'گلایه' },
];

type Answer = Pick<SupportMessage, 'text' | 'links' | 'feedback'>;

/**
 * Picks the answer by the text alone, and the order matters: reports are tested first, so a
 * suggestion that mentions the plan is still filed as a report. The plan answer needs only the
 * word somewhere, the offline answer needs the exact question, and anything else gets the answer
 * about waiting visits.
 */
function answerTo(question: string, id: number): Answer {
  const report = REPORTS.find(({ lead }) => question.startsWith(`${lead}: `));
  if (report) {
    // The slice drops the lead, the colon and the space: a lead of 5 letters cuts 7 characters,
    // and the rest is the report's text.
    const { lead, kind, kind_fa } = report;
    return {
      text: 'ممنون که خبر دادید. گزارش شما با شماره زیر ثبت شد. تا درست شدنش، این راهنما و ویدیو راه دیگری را نشان می‌دهند.',
      links: [GUIDE, VIDEO],
      feedback: [{ id, kind, kind_fa, text: question.slice(lead.length + 2), screen: 'ثبت ویزیت' }],
    };
  }
  if (question.includes('برنامه')) return { text: LONG_ANSWER, links: [GUIDE], feedback: [] };
  if (question === OFFLINE)
    return {
      text: 'بله. ویزیت روی گوشی می‌ماند و با برگشتن اینترنت خودش ارسال می‌شود. صف ارسال را در «پیش‌نویس‌ها» می‌بینید.',
      links: [VIDEO],
      feedback: [],
    };
  return {
    text: 'ویزیتی که بیرون از محدوده مطب یا با تأخیر ثبت شود، پیش از شمرده شدن به تأیید مدیر می‌رسد. دلیلش روی همان ویزیت نوشته شده است.',
    links: [],
    feedback: [],
  };
}

interface Thread {
  id: number;
  personId: string;
  messages: SupportMessage[];
}

/** The support bot. Each person has asked a few things before, and has two answers left today. */
export const support: Feature = ({ call, company }) => {
  let lastId = 300;
  // The counter is raised before it is returned, so the first id is 301.
  const newId = () => {
    lastId += 1;
    return lastId;
  };
  const asked = (text: string, at = Date.now()): SupportMessage => ({
    id: newId(),
    role: 'user',
    text,
    created_at: localStampSeconds(at),
    links: [],
    feedback: [],
  });
  // The second newId runs for every answer, even when no report uses the number. The first seeded
  // thread thus takes 301 for itself, 302 and 303 for its messages and 304 for the report, and the
  // next thread starts at 305.
  const answered = (question: string, at = Date.now()): SupportMessage => ({
    id: newId(),
    role: 'bot',
    created_at: localStampSeconds(at),
    ...answerTo(question, newId()),
  });

  const used = new Map<string, number>();
  // A person has no entry in the map until the first live message and counts as USED_AT_FIRST
  // until then. The result is a fresh object with the count of this moment.
  const quotaOf = (personId: string) => ({ used: used.get(personId) ?? USED_AT_FIRST, cap: CAP });
  const threads: Thread[] = company.people.flatMap(({ id: personId }) =>
    [OFFLINE, 'پیشنهاد: تقویم هفتگی هم نشان داده شود', WAITING, PLAN].map((text, nth) => {
      // The threads date from 1, 10, 19 and 28 days ago, and each question shares its time with
      // its answer.
      const at = Date.now() - (nth * 9 + 1) * 86_400_000;
      return { id: newId(), personId, messages: [asked(text, at), answered(text, at)] };
    }),
  );
  // Another person's thread gives the same 404 as an id that does not exist. An id that is not a
  // number becomes NaN in the route, which equals nothing and ends here too.
  const threadOf = (personId: string, id: number) => {
    const thread = threads.find((one) => one.id === id && one.personId === personId);
    if (!thread) throw new Refusal(404, 'این گفتگو پیدا نشد.');
    return thread;
  };

  // The title is the first 80 characters of the first message, and n counts questions and answers
  // alike. Sorting puts the latest stamp first and works on the filtered copy, so the shared
  // threads array keeps its order.
  call(
    'GET /support',
    {},
    ({ person }): SupportHome => ({
      ...quotaOf(person.id),
      starters: [PLAN, OFFLINE, WAITING],
      threads: threads
        .filter((one) => one.personId === person.id)
        .map(({ id, messages }) => ({
          id,
          title: messages[0]?.text?.slice(0, 80) ?? '',
          n: messages.length,
          updated_at: messages.at(-1)?.created_at ?? '',
        }))
        .sort((a, b) => b.updated_at.localeCompare(a.updated_at)),
    }),
  );

  call('GET /support/threads/:id', {}, ({ person, params }): SupportThreadDetail => {
    const { id, messages } = threadOf(person.id, Number(params.id));
    return { id, messages, suggested: [WAITING] };
  });

  call(
    'POST /support/messages',
    {
      body: z.strictObject({
        text: z.string().trim().min(1).max(2000),
        thread_id: z.number().nullable(),
        screen: z.string(),
        client: z.string().regex(/^android( \S+)?$/),
      }),
    },
    async ({ person, body: { text, thread_id } }): Promise<SupportReply> => {
      // A person who starts at 8 passes with 8 and with 9; the next message reads 10 and is
      // refused before anything is stored.
      const before = quotaOf(person.id).used;
      if (before >= CAP) throw new Refusal(429, 'پاسخ‌های امروز پشتیبانی تمام شد؛ فردا دوباره بپرسید.');
      const thread =
        thread_id === null
          ? { id: newId(), personId: person.id, messages: [] }
          : threadOf(person.id, thread_id);
      if (thread_id === null) threads.push(thread);
      // Counted before the pause, so a second message sent while the first is still waiting sees
      // the raised number. A thread that was not found has already thrown by now and costs
      // nothing.
      used.set(person.id, before + 1);
      thread.messages.push(asked(text));
      // The question is stored before this pause and the answer is built after it, so their stamps
      // differ, and a reader can meet the question alone in between.
      await wait(THINKING_MS);
      const answer = answered(text);
      thread.messages.push(answer);
      // Only starters that do not already stand word for word in the thread are suggested. The
      // quota is read again here, so it includes messages sent during the pause.
      return {
        thread_id: thread.id,
        answer,
        suggested: [PLAN, OFFLINE].filter((one) => thread.messages.every((message) => message.text !== one)),
        ...quotaOf(person.id),
      };
    },
  );

  // What the links lead to. The phone's browser opens it, and that has no token.
  call('GET /support/guide/:page', { open: true }, ({ params, reply }) => {
    reply.type('text/html; charset=utf-8');
    const title = PAGES[params.page] ?? 'راهنما';
    return `<!doctype html><html lang="fa" dir="rtl"><title>${title}</title><h1>${title}</h1>`;
  });
};
