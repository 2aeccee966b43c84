/*
 * Serves the assistant's chat routes: reading a conversation, asking, starting afresh, acting on
 * an answer, fetching its table and rating it. Conversations live in the company's map under a key
 * made from the person and the scope; reading, asking and resetting all reach them through
 * conversationOf. Asking stores the question, waits, then stores the answer, and the table and
 * feedback routes later find that stored answer by its id. Turn ids come from one counter shared
 * by all conversations, so an id alone picks out one turn.
 */
import { setTimeout as wait } from 'node:timers/promises';
import { z } from 'zod';
import type {
  ChatAction,
  ChatAnswer,
  ChatHistory,
  ChatScope,
  Question,
  Rating,
} from '@/assistant/conversation/types';
import { addDays, isoDay, localStampSeconds } from '@/core/format';
import { answerTo, firstQuestions } from '../../company/ai/answers';
import type { Conversation } from '../../company/ai/conversations';
import type { Company } from '../../company/company';
import { titleOf } from '../../company/customers/customers';
import { addFollowup } from '../../company/customers/followups';
import { isRep, linesOf, teamOf } from '../../company/people/people';
import { addPlan } from '../../company/plans/plans';
import { Refusal, type Visitor } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { findCustomer } from '../customers/findCustomer';

/**
 * An empty customer, about or topic passes its pattern and means that the scope is not narrowed by
 * it. A filled customer is a kind and digits, such as doctor:12; topic and about need at least one
 * character after the colon.
 */
const scope = {
  customer: z.string().regex(/^((doctor|pharmacy|center):\d+)?$/),
  rep: z.string(),
  about: z.string().regex(/^(\w+:.+)?$/),
  topic: z.string().regex(/^((product|line|province):.+)?$/),
};
/**
 * Query values arrive as text, so draft is the word 'true' or absent. Missing scope fields become
 * empty strings, which leads to the same conversation key as a POST that sends them empty.
 */
const historyQuery = z.strictObject({
  customer: scope.customer.default(''),
  rep: scope.rep.default(''),
  about: scope.about.default(''),
  topic: scope.topic.default(''),
  draft: z.literal('true').optional(),
});
/**
 * Trimming runs before the length check, so a question of spaces alone is refused. The scope
 * fields have no defaults here and must be sent, even if empty.
 */
const question = z.strictObject({
  question: z.string().trim().min(1).max(1500),
  ...scope,
  period: z.enum(['30', 'month', 'last', 'quarter', 'plan']).optional(),
  draft: z.record(z.string(), z.unknown()).nullable(),
}) satisfies z.ZodType<Question>;
const action = z.discriminatedUnion('type', [
  z.strictObject({
    type: z.literal('add_followup'),
    action: z.string(),
    due_days: z.number().nullish(),
  }),
  z.strictObject({
    type: z.literal('plan_visit'),
    days: z.number().nullish(),
    label: z.string().nullish(),
    customer: scope.customer.nullish(),
  }),
]) satisfies z.ZodType<ChatAction>;

/** The assistant. What it answers is made up; see `answerTo` for the words that it knows. */
export const assistant: Feature = ({ call, company }) => {
  const { conversations } = company;

  // Finds the conversation of this person and scope or files an empty one, so even a GET can add
  // an entry to the map. The checks come first, so a refused scope leaves nothing behind. The
  // result is the stored object itself: pushing to its turns is all that saving takes.
  function conversationOf({ person, asRep }: Visitor, about: ChatScope, draft: boolean): Conversation {
    const { customer, rep, topic } = about;
    if (isRep({ person, asRep }) && (rep || topic)) throw new Refusal(403, 'این گفت‌وگو برای مدیران است.');
    if (customer) findCustomer(company, customer);
    const asked = company.people.find(({ id }) => id === rep);
    // Someone with the manager role may name only a person in their own team; for the other roles
    // that get this far, the person need only exist. Both failures give the same 404.
    if (rep && (!asked || (person.role === 'manager' && !teamOf(company, { person, asRep }).includes(asked))))
      throw new Refusal(404, 'این مدرپ در تیم شما نیست.');
    // Stringifying a list keeps the parts apart whatever characters they hold. The draft flag is
    // part of the key, so a draft and a plain conversation about the same scope never mix.
    const key = JSON.stringify([person.id, asRep, customer, rep, about.about, topic, draft]);
    // An about of visit:12 gives visitId 12; any other text gives null.
    const visit = /^visit:(\d+)$/.exec(about.about)?.[1];
    const kept = conversations.of.get(key) ?? {
      personId: person.id,
      isRep: isRep({ person, asRep }),
      customer: customer || null,
      visitId: visit ? Number(visit) : null,
      turns: [],
    };
    conversations.of.set(key, kept);
    return kept;
  }

  /** An answer of this person. */
  function answerOf(personId: string, id: string) {
    // The search also covers conversations that were set aside by a reset, so an old answer can
    // still be rated or show its table. The id of a question is refused like an unknown one.
    const own = [...conversations.of.values()].filter((one) => one.personId === personId);
    const turn = own.flatMap(({ turns }) => turns).find((one) => String(one.id) === id);
    if (turn?.role !== 'assistant') throw new Refusal(404, 'این پاسخ پیدا نشد.');
    return turn;
  }

  call('GET /chat', { query: historyQuery }, ({ query, ...visitor }): ChatHistory => {
    const { turns } = conversationOf(visitor, query, !!query.draft);
    return {
      turns: turns.map(({ id, role, text, sources, actions, table, feedback }) => ({
        id,
        role,
        text,
        sources,
        actions,
        table,
        feedback,
      })),
      starters: firstQuestions(isRep(visitor), query),
      about: query.about ? { label: aboutLabel(query.about) } : null,
      ...(!isRep(visitor) && {
        topic: { label: topicLabel(company, query) },
        topics: topicsOf(company, visitor),
      }),
    };
  });

  call('POST /chat', { body: question }, async ({ body, reply, ...visitor }): Promise<unknown> => {
    const { turns } = conversationOf(visitor, body, !!body.draft);
    const at = localStampSeconds(Date.now());
    turns.push({ id: ++conversations.last, role: 'user', text: body.question, at });
    // Without body.rep the whole team counts, with it only that member. A rep's question is
    // answered from the rep alone.
    const led = teamOf(company, visitor).filter(({ id }) => !body.rep || id === body.rep);
    const team = isRep(visitor) ? [visitor.person] : led;
    const thought = answerTo(body.question, company, visitor.person, team);
    const { seconds = 2.5, error, lost, answer, tools } = thought;
    // With ref false the pending timer does not keep the process alive. The turns array was taken
    // before this wait, so if the conversation is reset meanwhile, the answer still joins its
    // question in the set-aside copy.
    await wait(seconds * 1000, undefined, { ref: false });
    // The question is already stored, so after this refusal it stays in the history without an
    // answer.
    if (error) throw new Refusal(502, error);
    // The answer is kept also when the phone has hung up.
    const id = ++conversations.last;
    const { answer: text, sources, actions, table = null } = answer;
    // The history shows only the title and total of a table; the full table is kept in whole for
    // the table route.
    const head = table && { title: table.title, total: table.total };
    turns.push({
      id,
      role: 'assistant',
      text,
      sources,
      actions,
      table: head,
      feedback: null,
      whole: table,
      at,
      tools,
      flags: answer.blocked ? [{ type: 'patient', quote: body.question }] : [],
    });
    if (lost) {
      // After hijack the framework sends nothing itself, so the response can be cut off in the
      // middle of its body.
      reply.hijack();
      // begun, or the browser would quietly ask once more
      reply.raw.writeHead(200, { 'content-type': 'application/json' });
      reply.raw.write('{', () => reply.raw.destroy());
      return;
    }
    // The answer's own fields win over the defaults above them, while id comes last so that it is
    // the one just stored.
    return {
      flags: [],
      table,
      tableHead: null,
      blocked: false,
      feedback: null,
      ...answer,
      id,
    } satisfies ChatAnswer;
  });

  // Resets both the plain and the draft conversation of the scope. One with turns is first set
  // aside under a key such as 'before 41', from the id of its first turn, which no later reset can
  // repeat.
  call('POST /chat/new', { body: z.strictObject(scope) }, ({ body, ...visitor }) => {
    for (const draft of [false, true]) {
      const kept = conversationOf(visitor, body, draft);
      // managers still read it
      if (kept.turns[0]) conversations.of.set(`before ${kept.turns[0].id}`, { ...kept });
      // This must be a new array, not the old one emptied: the set-aside copy is shallow and still
      // holds the old array.
      kept.turns = [];
    }
  });

  call(
    'POST /chat/action',
    { body: z.strictObject({ customer: scope.customer.min(1), action }) },
    ({ person, body }) => {
      const customer = findCustomer(company, body.customer);
      const whose = { rep_id: Number(person.id), ctype: customer.type, cid: customer.id, visit_id: null };
      // A missing or null number of days falls back to 7 for a follow-up and 1 for a plan; 0 is
      // kept as given.
      if (body.action.type === 'add_followup') {
        const { action, due_days } = body.action;
        addFollowup(company.followups, { ...whose, action, due: addDays(isoDay(), due_days ?? 7) });
        return { message: `${titleOf(customer)} به پیگیری‌ها اضافه شد.` };
      }
      addPlan(company.plans, { ...whose, date: addDays(isoDay(), body.action.days ?? 1) });
      return { message: `${titleOf(customer)} به برنامه اضافه شد.` };
    },
  );

  call('GET /chat/:id/table', {}, ({ person, params }) => {
    const { whole } = answerOf(person.id, params.id);
    if (!whole) throw new Refusal(404, 'این پاسخ جدول ندارد.');
    return whole;
  });

  call(
    'POST /chat/:id/feedback',
    { body: z.strictObject({ useful: z.boolean(), note: z.string().min(1).max(300).optional() }) },
    ({ person, params, body }) => {
      const rating: Rating = body.useful ? 1 : -1;
      // Changes the stored turn in place, so the next history shows the rating. Rating again
      // without a note clears the earlier note.
      Object.assign(answerOf(person.id, params.id), { feedback: rating, note: body.note });
      return { message: 'ممنون؛ نظر شما ثبت شد.' };
    },
  );
};

function topicsOf(company: Company, viewer: Visitor): ChatHistory['topics'] {
  const team = teamOf(company, viewer);
  const lines = linesOf(company, viewer);
  // People without a region add nothing, and a province shared by several people appears once.
  return {
    lines: lines.map(({ name }) => name),
    provinces: [...new Set(team.flatMap(({ region }) => region ?? []))],
    products: lines.flatMap(({ products }) => products),
  };
}

/**
 * The id matters only for a visit; a kind that is not tested for here gets the last label.
 */
function aboutLabel(about: string): string {
  const [kind, id] = about.split(':');
  if (kind === 'visit') return `ویزیت ${id}`;
  if (kind === 'bi') return 'داشبورد عملکرد';
  if (kind === 'report') return 'گزارش هوشمند';
  return kind === 'nba' ? 'پیشنهاد ویزیت بعدی' : 'خلاصه هفته تیم';
}

/**
 * The customer wins over the topic, and the topic over the rep. An empty topic has no part after
 * the colon, so name is undefined and the rep decides; if no person has that id, the label is the
 * whole team.
 */
function topicLabel(company: Company, { customer, rep, topic }: ChatScope): string {
  if (customer) return titleOf(findCustomer(company, customer));
  const [kind, name] = topic.split(':');
  if (name) return kind === 'line' ? `لاین ${name}` : kind === 'province' ? `استان ${name}` : name;
  return company.people.find(({ id }) => id === rep)?.name ?? 'کل تیم';
}
