import { z } from 'zod';
import { fa, isoDay, localStampSeconds } from '@/core/format';
import type { Company } from '../../company/company';
import { keepRuled } from '../../company/decisions/ruled';
import { notify } from '../../company/people/notifications';
import { isRep, type Person, type Viewer } from '../../company/people/people';
import {
  applyTargets,
  currentPeriod,
  nextChangeId,
  periodsOf,
  type StoredPeriod,
  type StoredSelection,
  selectionOf,
} from '../../company/periods/periods';
import { figuresOf } from '../../company/periods/selectionFigures';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { bareName, freeChanges, isEditable, isWithin, passes, selectionAnswer } from './told';

const ids = z.array(z.number().int().positive());
export const doctorsBody = z.strictObject({ add: ids, remove: ids, reason: z.string().max(300) });

const CHANGED = 'وضعیت انتخاب شما عوض شده است؛ صفحه دوباره خوانده می‌شود.';

/** Reps choose the doctors of a planning period. */
export const selection: Feature = ({ call, company }) => {
  call('GET /period', { query: z.strictObject({ pid: z.string().optional() }) }, ({ query, ...viewer }) => {
    onlyReps(viewer);
    const period = query.pid
      ? findPeriod(company, viewer.person, query.pid)
      : currentPeriod(company, viewer.person);
    return period ? selectionAnswer(company, period, viewer.person) : {};
  });

  const own = (viewer: Viewer, id: string) => {
    onlyReps(viewer);
    const period = findPeriod(company, viewer.person, id);
    return { period, rep: viewer.person, chosen: selectionOf(company, period, viewer.person) };
  };

  call('POST /period/:id/doctors', { body: doctorsBody }, ({ params, body, ...viewer }) => {
    const { period, rep, chosen } = own(viewer, params.id);
    for (const cid of body.add) mayChoose(company, rep, cid);
    if (isEditable(period, chosen)) return { message: changeAtOnce(chosen, body.add, body.remove) };
    if (chosen.status !== 'approved' || period.end < isoDay()) throw new Refusal(409, CHANGED);
    return { message: askForChanges(company, period, rep, chosen, body) };
  });

  call('POST /period/:id/submit', {}, ({ params, ...viewer }) => {
    const { period, rep, chosen } = own(viewer, params.id);
    if (!isEditable(period, chosen)) throw new Refusal(409, CHANGED);
    if (!chosen.doctors.length || !isWithin(period, chosen.doctors.length))
      throw new Refusal(422, 'تعداد پزشکان در حداقل و حداکثر دوره نیست.');
    const now = localStampSeconds(Date.now());
    const isApproved = passes(company, period, rep, figuresOf(company, period, rep, chosen));
    Object.assign(chosen, {
      status: isApproved ? 'approved' : 'submitted',
      late: isoDay() > period.select_end,
      submitted_at: now,
      decided_at: isApproved ? now : null,
      decided_by: null,
      note: '',
      free: 0,
    });
    if (isApproved) {
      applyTargets(company, chosen);
      keepRuled(company, rep, 'selection', chosen.id, `/selection/${chosen.id}`);
    } else if (rep.managerId)
      notify(company, rep.managerId, {
        title: `${rep.name} پزشکان دوره را فرستاد`,
        body: period.title,
        link: `/selection/${chosen.id}`,
      });
    return { message: isApproved ? 'انتخاب شما ثبت و تأیید شد.' : 'انتخاب شما برای تأیید مدیر ارسال شد.' };
  });

  call('POST /period/:id/withdraw', {}, ({ params, ...viewer }) => {
    const { chosen } = own(viewer, params.id);
    if (chosen.status !== 'submitted') throw new Refusal(409, CHANGED);
    Object.assign(chosen, { status: 'draft', submitted_at: null, late: false });
    return { message: 'انتخاب پس گرفته شد و دوباره قابل ویرایش است.' };
  });
};

function onlyReps(viewer: Viewer) {
  if (!isRep(viewer)) throw new Refusal(403, 'پزشکان دوره را مدرپ انتخاب می‌کند.');
}

function findPeriod(company: Company, rep: Person, id: string): StoredPeriod {
  const period = periodsOf(company, rep).find((one) => String(one.id) === id);
  if (!period) throw new Refusal(404, 'این دوره پیدا نشد.');
  return period;
}

/** A doctor whom only a colleague of the same line visits is moved by the manager. */
function mayChoose({ customers, people }: Company, rep: Person, cid: number) {
  const doctor = customers.find(({ type, id }) => type === 'doctor' && id === cid);
  if (!doctor) throw new Refusal(404, 'این پزشک پیدا نشد.');
  const holder = people.find(({ id, line }) => doctor.reps.includes(id) && line === rep.line);
  if (holder && !doctor.reps.includes(rep.id))
    throw new Refusal(
      422,
      `دکتر ${bareName(doctor)} در فهرست هم‌تیمی شما (${holder.name}) است؛ مدیر او را جابه‌جا می‌کند.`,
    );
}

function changeAtOnce(chosen: StoredSelection, add: number[], remove: number[]): string {
  const without = chosen.doctors.filter((cid) => !remove.includes(cid) && !add.includes(cid));
  chosen.doctors = [...without, ...add];
  if (!remove.length)
    return add.length === 1
      ? 'پزشک به انتخاب شما اضافه شد.'
      : `${fa(add.length)} پزشک به انتخاب شما اضافه شد.`;
  return 'پزشک از انتخاب شما حذف شد.';
}

type Asked = z.infer<typeof doctorsBody>;

/** The opposite of what waits takes it back; of the rest some count at once, and what remains needs a reason. */
function askForChanges(
  company: Company,
  period: StoredPeriod,
  rep: Person,
  chosen: StoredSelection,
  { add, remove, reason }: Asked,
): string {
  const wanted = [
    ...add.map((cid) => ({ cid, change: 'add' as const })),
    ...remove.map((cid) => ({ cid, change: 'remove' as const })),
  ];
  const opposite = ({ cid, change }: (typeof wanted)[number]) =>
    chosen.changes.find((one) => one.cid === cid && one.change !== change);
  const back = wanted.filter(opposite);
  const fresh = wanted.filter(
    (one) =>
      !opposite(one) &&
      !chosen.changes.some(({ cid }) => cid === one.cid) &&
      chosen.doctors.includes(one.cid) !== (one.change === 'add'),
  );
  const free = freeChanges(company, rep, chosen, figuresOf(company, period, rep, chosen));
  const atOnce = fresh.slice(0, free);
  const asked = fresh.slice(free);
  if (asked.length && !reason.trim())
    throw new Refusal(400, `برای ${fa(asked.length)} درخواست تغییر، علت را بنویسید.`);

  chosen.changes = chosen.changes.filter((one) => !back.some(({ cid }) => cid === one.cid));
  for (const { cid, change } of atOnce)
    chosen.doctors =
      change === 'add' ? [...chosen.doctors, cid] : chosen.doctors.filter((one) => one !== cid);
  chosen.free += atOnce.length;
  if (atOnce.length) applyTargets(company, chosen);
  for (const one of asked) {
    const id = nextChangeId(company);
    chosen.changes.push({ ...one, id, reason: reason.trim(), at: localStampSeconds(Date.now()) });
  }
  if (back.length && !fresh.length) return 'درخواست پس گرفته شد.';
  return (
    [
      atOnce.length ? `${fa(atOnce.length)} تغییر همان لحظه اعمال شد.` : '',
      asked.length ? `${fa(asked.length)} درخواست برای مدیر ارسال شد.` : '',
    ]
      .filter(Boolean)
      .join(' ') || 'تغییری لازم نبود.'
  );
}
