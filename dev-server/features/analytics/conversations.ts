/*
 * Gives managers an overview of what the assistant answered their reps in the last 30 days.
 * Conversations are narrowed to the team's reps and flattened by answersIn into one row for each
 * answer; totals are counted over these rows, and only then do the query's filters choose which
 * ones are sent. Nothing is stored or changed here.
 */
import { z } from 'zod';
import type { AssistantReview, AssistantTurn } from '@/analytics/conversations/AssistantReview';
import { addDays, isoDay } from '@/core/format';
import type { Conversation } from '../../company/ai/conversations';
import type { Company } from '../../company/company';
import { titleOf } from '../../company/customers/customers';
import { isRep, teamOf } from '../../company/people/people';
import { customerBy } from '../../company/records/records';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';

const FLAGS = {
  claim: 'ادعای غیرمصوب',
  incentive: 'مشوق',
  patient: 'اطلاعات بیمار',
  off_label: 'مصرف خارج از اندیکاسیون',
};

/** What the assistant told a manager's reps. */
export const assistantReview: Feature = ({ call, company }) => {
  // The flag filter must be given: '1' keeps flagged answers only, '0' keeps all of them. Without
  // rep, every rep of the team is shown.
  const query = z.strictObject({ flagged: z.enum(['0', '1']), rep: z.string().optional() });
  call('GET /admin/assistant', { query }, ({ query: { flagged, rep }, ...viewer }): AssistantReview => {
    if (isRep(viewer)) throw new Refusal(403, 'این بخش برای مدیران است.');
    const team = teamOf(company, viewer);
    // A day without a time. Stamps are compared with it as text, and a longer stamp that begins
    // with that day sorts after it, so the whole first day is included.
    const since = addDays(isoDay(), -30);
    // Conversations are filtered before they are opened, so turns of people outside the team are
    // never read. The comparison gives 1 when the second stamp is later, which puts the newest
    // answer first.
    const answers = [...company.conversations.of.values()]
      .filter((one) => one.isRep && team.some(({ id }) => id === one.personId))
      .flatMap((one) => answersIn(company, one))
      .filter(({ created_at }) => created_at >= since)
      .sort((one, two) => Number(two.created_at > one.created_at) - Number(two.created_at < one.created_at));
    const count = (passes: (answer: AssistantTurn) => boolean) => answers.filter(passes).length;
    const isFlagged = ({ flags }: AssistantTurn) => !!flags?.length;
    // Totals come from the unfiltered answers and stay the same whichever filter is on. The number
    // of reps counts those who got an answer, not the size of the team.
    return {
      tot: {
        n: answers.length,
        reps: new Set(answers.map(({ rep_id }) => rep_id)).size,
        flagged: count(isFlagged),
        liked: count(({ feedback }) => feedback === 1),
        disliked: count(({ feedback }) => feedback === -1),
      },
      policy_version: company.aiRules.version,
      reps: team.map(({ id, name, area }) => ({ id: Number(id), name, area })),
      rows: answers.filter(
        (answer) => (flagged === '0' || isFlagged(answer)) && (!rep || String(answer.rep_id) === rep),
      ),
      labels: FLAGS,
    };
  });
};

function answersIn(
  company: Company,
  { personId, customer: ref, visitId, turns }: Conversation,
): AssistantTurn[] {
  // A conversation may have no customer that can be found; title, type and id are then left out
  // together.
  const customer = customerBy(company, ref);
  const rep = company.people.find(({ id }) => id === personId);
  return turns.flatMap((turn, at) => {
    const { id, role, text, at: created_at, channel, feedback, note, tools = [], flags = [] } = turn;
    // The empty list drops the turn from the flatMap. Only the assistant's turns with an id become
    // rows, and an id of 0 would still pass.
    if (role !== 'assistant' || id == null) return [];
    // The question is the text of the turn directly before the answer, and undefined when the
    // answer opens the conversation.
    return {
      id,
      created_at,
      channel,
      feedback,
      flags,
      rep: rep && { name: rep.name },
      rep_id: Number(personId),
      ...(customer && { customer: { title: titleOf(customer) }, ctype: customer.type, cid: customer.id }),
      visit_id: visitId,
      question: turns[at - 1]?.text,
      text: text ?? '',
      feedback_note: note,
      tools: tools.map((name) => ({ name })),
    };
  });
}
