import { z } from 'zod';
import { isoDay, localStampSeconds } from '@/core/format';
import type { GradingRound, GradingRounds, RoundBody } from '@/periods/rounds/GradingRound';
import type { Company } from '../../company/company';
import { notify } from '../../company/people/notifications';
import { teamOf, type Viewer } from '../../company/people/people';
import { gradedKey, gradingList, type StoredRound, stateOf } from '../../company/periods/grading';
import { repsOf } from '../../company/periods/periods';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { byAdmin, onlyManagers, openableLines } from './periods';

export const roundBody = z.strictObject({
  title: z.string().trim().min(1).max(80),
  start: z.iso.date(),
  end: z.iso.date(),
  line: z.string(),
}) satisfies z.ZodType<RoundBody>;

/** Managers open the rounds in which reps grade, and close them. */
export const rounds: Feature = ({ call, company }) => {
  call('GET /admin/grading', {}, (viewer): GradingRounds => {
    onlyManagers(viewer);
    const { role, leads } = viewer.person;
    const lines = openableLines(company, viewer);
    return {
      rounds: company.rounds
        .filter(({ line }) => !line || role === 'admin' || leads.some(({ name }) => name === line))
        .sort((one, two) => two.start.localeCompare(one.start))
        .map((round) => roundOf(company, viewer, round)),
      can_edit: lines.length > 0,
      lines,
      every_line: role === 'admin',
    };
  });

  call('POST /admin/grading/rounds', { body: roundBody }, ({ body, ...viewer }) => {
    onlyManagers(viewer);
    if (body.line ? !openableLines(company, viewer).includes(body.line) : viewer.person.role !== 'admin')
      throw new Refusal(
        422,
        body.line ? `دوره لاین ${body.line} را شما باز نمی‌کنید.` : 'لاین را انتخاب کنید.',
      );
    const overlaps = company.rounds.find(
      (one) =>
        stateOf(one) !== 'closed' &&
        one.start <= body.end &&
        one.end >= body.start &&
        (!one.line || !body.line || one.line === body.line),
    );
    if (overlaps) throw new Refusal(409, `این روزها با دوره «${overlaps.title}» هم‌پوشانی دارد.`);
    const id = Math.max(0, ...company.rounds.map((one) => one.id)) + 1;
    company.rounds.push({ ...body, id, by: viewer.person.id, closed_at: null, graded: new Set() });
    if (body.start <= isoDay())
      for (const rep of repsOf(company, body))
        notify(company, rep.id, { title: `دوره گریدینگ «${body.title}» باز شد`, link: '/grading?as=rep' });
    return { message: `دوره «${body.title}» ثبت شد.` };
  });

  call('POST /admin/grading/rounds/:id/close', {}, ({ params, ...viewer }) => {
    onlyManagers(viewer);
    const round = company.rounds.find(({ id }) => String(id) === params.id);
    if (!round) throw new Refusal(404, 'این دوره پیدا نشد.');
    if (!mayClose(company, viewer, round)) throw new Refusal(403, 'این دوره را شما نمی‌بندید.');
    if (stateOf(round) === 'closed') throw new Refusal(409, 'این دوره پیش‌تر بسته شده است.');
    if (round.start >= isoDay()) {
      company.rounds = company.rounds.filter((one) => one !== round);
      return { message: `دوره «${round.title}» حذف شد.` };
    }
    round.closed_at = localStampSeconds(Date.now());
    return { message: `دوره «${round.title}» بسته شد.` };
  });
};

const mayClose = (company: Company, viewer: Viewer, round: StoredRound) =>
  viewer.person.role === 'admin' ||
  (!byAdmin(company, round) && openableLines(company, viewer).includes(round.line));

function roundOf(company: Company, viewer: Viewer, round: StoredRound): GradingRound {
  const team = teamOf(company, viewer);
  const reps = repsOf(company, round)
    .filter((rep) => team.includes(rep))
    .map((rep) => {
      const list = gradingList(company, rep);
      return {
        rep: { id: Number(rep.id), name: rep.name, area: rep.area },
        graded: list.filter((one) => round.graded.has(gradedKey(rep.id, one))).length,
        targets: list.length,
      };
    });
  const { id, title, start, end, line } = round;
  return {
    id,
    title,
    start,
    end,
    line,
    state: stateOf(round),
    graded: reps.reduce((sum, { graded }) => sum + graded, 0),
    targets: reps.reduce((sum, { targets }) => sum + targets, 0),
    reps,
    can_close: mayClose(company, viewer, round),
    by_admin: byAdmin(company, round),
  };
}
