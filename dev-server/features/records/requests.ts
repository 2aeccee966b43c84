import { z } from 'zod';
import { isoDay, localStampSeconds } from '@/core/format';
import { familyOfType } from '@/records/definitions/families';
import type { FreeRequest, RequestRecord, RequestsAnswer } from '@/records/requests/types';
import type { Company } from '../../company/company';
import { kinds as kindNames, titleOf } from '../../company/customers/customers';
import { isRep, type Viewer } from '../../company/people/people';
import { DEFINE } from '../../company/records/makeTypes';
import { customerBy, nextRecordId, type StoredRecord, typeOfRecord } from '../../company/records/records';
import { offeredTypes } from '../../company/records/recordTypes';
import { lookOf, ownRows } from '../../company/visits/ownRows';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { personName } from './event';
import { decides, findRecord, recordsOf } from './find';
import { customerRef } from './payload';

/** What a request can be about on a phone that has no types. */
const FREE = ['نمونه دارو', 'حمایت از رویداد', 'پشتیبانی', 'درخواست تعریف مشتری'];

export const freeRequest = z.strictObject({
  type: z.string(),
  text: z.string().trim().min(1).max(2000),
  customer: customerRef.or(z.literal('')),
}) satisfies z.ZodType<FreeRequest>;

const isRequest = (company: Company, record: StoredRecord) =>
  familyOfType(typeOfRecord(company, record)) === 'request';

/** What reps ask of their managers. */
export const requests: Feature = ({ call, company }) => {
  call(
    'GET /requests',
    {},
    (viewer): RequestsAnswer => ({
      rows: recordsOf(company, viewer)
        .filter((record) => isRequest(company, record))
        .sort((one, two) => two.created_at.localeCompare(one.created_at))
        .map((record) => requestOf(company, record, viewer)),
      kinds: offeredTypes(company.definitions)
        .filter((type) => type.class === 'request')
        .map(({ code }) => ({ code, ...(code === DEFINE && { define: true }) })),
      types: FREE,
    }),
  );

  call('GET /requests/:id', {}, ({ params, ...viewer }) => {
    const record = findRecord(company, params.id, viewer);
    if (!isRequest(company, record)) throw new Refusal(404, 'این درخواست پیدا نشد.');
    return requestOf(company, record, viewer);
  });

  call('POST /requests', { body: freeRequest }, ({ body, ...viewer }) => {
    if (!isRep(viewer)) throw new Refusal(403, 'درخواست را مدرپ ثبت می‌کند.');
    if (!FREE.includes(body.type)) throw new Refusal(422, 'نوع درخواست را انتخاب کنید.');
    const id = nextRecordId(company);
    company.records.push({
      id,
      rep_id: viewer.person.id,
      made_by: viewer.person.id,
      created_at: localStampSeconds(Date.now()),
      untyped: { name: body.type },
      body: {
        type: 'request',
        version: 1,
        client_id: `rfree${id}`,
        day: isoDay(),
        values: { text: body.text },
        ...(body.customer && { customer: body.customer }),
      },
    });
    return { message: 'درخواست ثبت شد.' };
  });
};

export function requestOf(company: Company, record: StoredRecord, viewer: Viewer): RequestRecord {
  const type = typeOfRecord(company, record);
  const { id, body, rep_id, untyped, decision, cancelled_at, created_at } = record;
  const { values } = body;
  const customer = customerBy(company, body.customer);
  const decided = decision ? (decision.ok ? 'approved' : 'rejected') : 'open';
  const status = cancelled_at ? 'withdrawn' : decided;
  const text = (key: string) => values[key] as string | undefined;
  return {
    id,
    type: untyped?.name ?? type.name,
    status,
    source: record.source ?? 'app',
    text: text('text'),
    own: ownRows(company, type, values),
    created_at,
    rep: { id: Number(rep_id), name: personName(company, rep_id) },
    rep_id: Number(rep_id),
    customer: customer && {
      ctype: customer.type,
      id: customer.id,
      title: titleOf(customer),
      kind_fa: kindNames[customer.kind],
    },
    visit_id: record.visit_id ?? null,
    decided_by: decision?.by === null ? 'auto' : null,
    decider: decision?.by ? { name: personName(company, decision.by) } : null,
    self_decided: status === 'withdrawn' || decision?.by === rep_id,
    decided_at: cancelled_at ?? decision?.at,
    response: decision?.note,
    can_decide: status === 'open' && decides(company, record, viewer),
    define:
      type.code === DEFINE && text('f1')
        ? { name: text('f1'), kind: text('f2'), city: text('f3'), address: text('f4') }
        : null,
    by_define: type.code === DEFINE || undefined,
    of: untyped ? null : lookOf(type),
  };
}
