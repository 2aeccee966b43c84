/*
 * Lets a manager write to his active reps and look back on what he has sent. The GET offers the
 * reps, ready-made groups of them and his own history; the POST turns the choice into one
 * notification per rep and a history entry. Both start from the same list of recipients, and share
 * a history that lives in memory for as long as the feature does.
 */
import { z } from 'zod';
import { localStampSeconds } from '@/core/format';
import type {
  BroadcastBody,
  BroadcastData,
  GroupKind,
  RepGroup,
  SentMessage,
} from '@/organisation/broadcast/BroadcastData';
import type { Company } from '../../company/company';
import { notify } from '../../company/people/notifications';
import { type Person, teamOf, type Viewer } from '../../company/people/people';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { judgeManager } from './accounts';

/**
 * Blanks are trimmed before the length is checked, so a text of blanks alone is refused.
 */
const body = z.strictObject({
  text: z.string().trim().min(1).max(2000),
  reps: z.array(z.string()),
  all: z.boolean(),
}) satisfies z.ZodType<BroadcastBody>;

/** Messages from managers to their reps. */
export const broadcast: Feature = ({ call, company }) => {
  // Newest first, for all senders together; `by` picks out the viewer's own and is stripped before
  // they go out.
  const sent: (SentMessage & { by: string })[] = [];

  call('GET /admin/broadcast', {}, (viewer): BroadcastData => {
    judgeManager(viewer);
    const reps = recipientsOf(company, viewer);
    return {
      reps: reps.map(({ id, name, area, line, region }) => ({
        id,
        name,
        area,
        region,
        line: line?.name ?? null,
      })),
      groups: groupsOf(company, reps),
      history: sent.filter(({ by }) => by === viewer.person.id).map(({ by, ...message }) => message),
    };
  });

  call('POST /admin/broadcast', { body }, ({ body: { text, reps, all }, ...viewer }) => {
    judgeManager(viewer);
    const known = recipientsOf(company, viewer);
    // With `all` set the list of ids is ignored. Ids outside the viewer's active reps are dropped
    // silently, and only an empty result is refused.
    const wanted = known.filter(({ id }) => all || reps.includes(id));
    if (wanted.length === 0) throw new Refusal(422, 'گیرنده‌ای انتخاب نشده است.');
    for (const { id } of wanted) notify(company, id, { title: `پیام ${viewer.person.name}`, body: text });
    // Nothing is ever removed, so the length plus one is a fresh id: 1, 2, 3.
    sent.unshift({
      id: sent.length + 1,
      text,
      ts: localStampSeconds(Date.now()),
      by: viewer.person.id,
      audience: wanted.map(({ id }) => id).join(),
    });
    return { message: 'پیام ارسال شد.' };
  });
};

const recipientsOf = (company: Company, viewer: Viewer): Person[] =>
  teamOf(company, viewer).filter(({ role, active }) => role === 'rep' && active);

function groupsOf({ people, visits }: Company, reps: readonly Person[]): RepGroup[] {
  // Visits and people are matched on text ids, hence the String().
  const visited = new Set(visits.map(({ rep_id }) => String(rep_id)));
  const by = (kind: GroupKind, nameOf: (rep: Person) => string | null | undefined): RepGroup[] =>
    [...new Set(reps.map(nameOf))].flatMap((name) =>
      name
        ? [
            {
              key: `${kind}:${name}`,
              kind,
              label: name,
              ids: idsOf(reps.filter((one) => nameOf(one) === name)),
            },
          ]
        : [],
    );
  const lines = by('line', ({ line }) => line?.name);
  // somebody who can't be written to any more is still in the group
  const gone = people.find(({ role, active }) => role === 'rep' && !active);
  // Somebody without a line, or whose line has no active rep left, matches no group here and is
  // left out.
  const first = lines.find(({ label }) => label === gone?.line?.name);
  if (gone && first) first.ids = [...(first.ids ?? []), gone.id];
  return [
    {
      key: 'quiet',
      kind: 'status',
      label: 'بدون ویزیت',
      ids: idsOf(reps.filter(({ id }) => !visited.has(id))),
    },
    {
      key: 'busy',
      kind: 'status',
      label: 'فعال این ماه',
      ids: idsOf(reps.filter(({ id }) => visited.has(id))),
    },
    ...lines,
    ...by('province', ({ region }) => region),
    ...by('manager', ({ managerId }) => people.find(({ id }) => id === managerId)?.name),
  ];
}

const idsOf = (reps: readonly Person[]) => reps.map(({ id }) => id);
