import { z } from 'zod';
import { hm, jdate, localStamp, localStampSeconds } from '@/core/format';
import type { ChangedValue, EditWindow, VisitEditBody } from '@/review/VisitDetail';
import type { Company } from '../../company/company';
import { customerOf, refOf, titleOf } from '../../company/customers/customers';
import { chipOf } from '../../company/customers/messages';
import { isRep, type Viewer } from '../../company/people/people';
import { typeBy } from '../../company/visits/ownRows';
import type { Visit } from '../../company/visits/visits';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { findCustomer } from '../customers/findCustomer';
import { findVisit, isRepOf } from '../visits/findVisit';
import { keepFiles, uploadsIn } from '../visits/ownFiles';

export const visitEdit = z.strictObject({
  customer: z.string().optional(),
  checkin: z
    .string()
    .regex(/^\d{4}-\d\d-\d\dT\d\d:\d\d$/)
    .optional(),
  duration: z.number().int().min(0).optional(),
  products: z.array(z.string()).optional(),
  messages: z.array(z.string()).optional(),
  reaction: z.string().optional(),
  reactions: z.record(z.string(), z.string()).optional(),
  summary: z.string().max(2000).optional(),
  transcript: z.string().max(20_000).optional(),
  values: z.record(z.string(), z.unknown()).optional(),
  reason: z.string().min(1).max(300).optional(),
}) satisfies z.ZodType<VisitEditBody>;

const HOURS = 48;

/** Until when a visit's rep may correct it. */
export function editWindow(visit: Visit, viewer: Viewer): EditWindow {
  const received = new Date(visit.created_at.replace(' ', 'T')).getTime();
  const until = localStamp(received + HOURS * 3_600_000);
  const open = isRepOf(visit, viewer) && isRep(viewer) && until > localStamp(Date.now());
  const decided = visit.review === 'approved' || visit.review === 'rejected';
  return { can_edit: open, until, decided, can_withdraw: open && !decided };
}

const labels: Record<string, string> = {
  customer: 'مشتری',
  checkin: 'زمان ورود',
  duration: 'مدت (دقیقه)',
  products: 'محصولات',
  messages: 'پیام‌ها',
  reaction: 'واکنش پزشک',
  reactions: 'واکنش پزشک',
  summary: 'خلاصه',
  transcript: 'متن گزارش',
  values: 'اطلاعات فرم',
};

/** Corrections of a recorded visit, and taking it back. */
export const editing: Feature = ({ call, company }) => {
  call('PATCH /visits/:id', { body: visitEdit }, ({ params, body, ...viewer }) => {
    const visit = findVisit(company, params.id, viewer);
    const { can_edit, decided } = editWindow(visit, viewer);
    if (!can_edit) throw new Refusal(403, 'مهلت ویرایش این ویزیت تمام شده است.');
    const { customer: ref, reason, ...fields } = body;
    const customer = ref ? findCustomer(company, ref) : undefined;
    if (fields.checkin && fields.checkin > localStamp(Date.now()))
      throw new Refusal(422, 'زمان ورود نمی‌تواند در آینده باشد.');
    const late = !!fields.checkin && fields.checkin.slice(0, 10) < visit.created_at.slice(0, 10);
    if (late && !visit.late && !reason)
      throw new Refusal(422, 'ویزیت به روز گذشته می‌رود؛ علت ثبت با تأخیر را بنویسید.', {
        code: 'reason_late',
      });
    const moved = customer && refOf(customer) !== `${visit.ctype}:${visit.cid}`;
    if (moved && visit.vtype === 'in_person' && !reason)
      throw new Refusal(422, `فاصله گوشی تا ${titleOf(customer)} سنجیده نشده است؛ علت را بنویسید.`, {
        code: 'reason_far',
      });

    const changes = changesIn(company, visit, { ...fields, ...(moved && { customer: titleOf(customer) }) });
    if (changes.length === 0) return { message: 'چیزی عوض نشد.' };
    visit.history.push({
      id: visit.history.length + 1,
      created_at: localStampSeconds(Date.now()),
      review: decided ? { review: visit.review } : null,
      changes,
    });
    if (moved)
      Object.assign(visit, { ctype: customer.type, cid: customer.id, place_id: null, distance: null });
    if (fields.messages) Object.assign(visit, categoriesOf(company, visit, fields.messages));
    const { values, reaction, ...plain } = fields;
    Object.assign(visit, plain, reaction !== undefined && { reaction: reaction || null });
    // the one for the whole visit is that to the first product
    if (plain.reactions) visit.reaction = Object.values(plain.reactions)[0] ?? null;
    if (values) {
      visit.values = withoutNulls({ ...visit.values, ...values });
      keepFiles(company, uploadsIn(typeBy(company, visit.type_code), visit.values));
    }
    if (late) visit.late = true;
    if (reason) visit.reason = reason;
    if (decided || (reason && (late || moved))) Object.assign(visit, { review: 'pending', valid: false });
    return { message: decided ? 'ویزیت ویرایش شد و دوباره به مدیر رفت.' : 'ویزیت ویرایش شد.' };
  });

  call(
    'POST /visits/:id/withdraw',
    { body: z.strictObject({ note: z.string().max(300) }) },
    ({ params, ...viewer }) => {
      const visit = findVisit(company, params.id, viewer);
      if (!editWindow(visit, viewer).can_withdraw) throw new Refusal(403, 'این ویزیت دیگر حذف نمی‌شود.');
      company.visits = company.visits.filter((one) => one !== visit);
      company.withdrawn.push(visit);
      company.followups = company.followups.filter((one) => one.visit_id !== visit.id || one.done_at);
      for (const plan of company.plans)
        if (plan.visit_id === visit.id) Object.assign(plan, { state: 'planned', visit_id: null });
      return { message: 'ویزیت حذف شد.' };
    },
  );
};

/** Each message keeps its own category when others are taken off or added. */
function categoriesOf({ productMessages }: Company, visit: Visit, messages: readonly string[]) {
  const before = new Map(visit.messages.map((chip, at) => [chip, visit.message_cats[at]]));
  const known = new Map(productMessages.map((message) => [chipOf(message), message.category]));
  const isKept = (id: number) =>
    productMessages.some((message) => message.id === id && messages.includes(chipOf(message)));
  return {
    message_cats: messages.map((chip) => before.get(chip) ?? known.get(chip) ?? ''),
    message_ids: visit.message_ids.filter(isKept),
  };
}

const withoutNulls = (values: Record<string, unknown>) =>
  Object.fromEntries(Object.entries(values).filter(([, value]) => value !== null));

function changesIn(company: Company, visit: Visit, fields: Record<string, unknown>) {
  const before: Record<string, unknown> = { ...visit };
  const customer = customerOf(company, visit);
  before.customer = customer && titleOf(customer);
  return Object.entries(fields)
    .filter(([field, value]) => JSON.stringify(value || null) !== JSON.stringify(before[field] || null))
    .map(([field, value]) => ({
      field,
      label: labels[field] ?? field,
      old: written(before[field], field),
      new: written(value, field),
    }));
}

/** A value as the history shows it. */
function written(value: unknown, field: string): ChangedValue {
  if (value === null || value === undefined) return null;
  if (field === 'checkin') return `${jdate(String(value))} ${hm(String(value))}`;
  if (Array.isArray(value)) return value.map(String);
  if (typeof value === 'object') return Object.entries(value).map(([key, one]) => `${key}: ${one ?? '—'}`);
  return typeof value === 'number' ? value : String(value);
}
