import { z } from 'zod';
import type { NewCustomerBody, NewCustomerReply } from '@/customers/definition/types';
import type { Place } from '@/customers/Place';
import type { Company } from '../../company/company';
import { type Customer, refOf, specialties, titleOf } from '../../company/customers/customers';
import { isRep } from '../../company/people/people';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { decideRequest } from '../records/decisions';

export const newCustomer = z.strictObject({
  ctype: z.enum(['doctor', 'pharmacy', 'center']),
  name: z.string().max(120),
  specialty: z.string().max(60),
  city: z.string().max(60),
  address: z.string().max(300),
  phone: z.string().max(30),
  reps: z.array(z.number().int()),
  target: z.boolean(),
  request_id: z.number().int(),
  place_kind: z.enum(['office', 'hospital', 'clinic', 'other']).optional(),
  place_tag: z.string().max(200).optional(),
  center_id: z.number().int().optional(),
}) satisfies z.ZodType<NewCustomerBody>;

/** New customers, defined by managers and admins. */
export const definition: Feature = ({ call, company }) => {
  call('POST /admin/customers', { body: newCustomer }, ({ body, ...viewer }): NewCustomerReply => {
    if (isRep(viewer)) throw new Refusal(403, 'مشتری را مدیر تعریف می‌کند.');
    const { ctype, name, city } = body;
    const known = company.customers.find(
      (one) => one.type === ctype && one.name === name && one.city === city,
    );
    if (known) throw new Refusal(409, `${titleOf(known)} پیش‌تر در ${city || 'این شهر'} تعریف شده است.`);
    const customer = customerOf(company, body);
    const { request_id: id } = body;
    if (id) {
      const note = `${titleOf(customer)} تعریف شد.`;
      decideRequest(company, viewer, { kind: 'request', id, ok: true, note });
    }
    company.customers.push(customer);
    return { message: `${titleOf(customer)} تعریف شد.`, ref: refOf(customer) };
  });
};

function customerOf({ customers }: Company, body: NewCustomerBody): Customer {
  const { ctype, name, city, address, phone, reps, target } = body;
  const specialty = Object.entries(specialties).find(([, label]) => label === body.specialty)?.[0];
  const holders = reps.map(String);
  return {
    type: ctype,
    id: Math.max(...customers.filter(({ type }) => type === ctype).map(({ id }) => id)) + 1,
    name,
    kind: ctype === 'center' ? 'hospital' : ctype,
    specialty: ctype === 'doctor' ? (specialty ?? 'general') : null,
    city,
    district: '',
    address,
    phone: phone || null,
    mobile: null,
    lat: null,
    lng: null,
    geo: 'city',
    grades: {},
    rating: null,
    reps: holders,
    targets: ctype === 'doctor' && target ? holders : [],
    perMonth: {},
    places: ctype === 'doctor' ? [firstPlace(customers, body)] : [],
    pharmacy_id: null,
    staff: [],
    schedule: [],
    note: '',
  };
}

/** In a known centre, the doctor is found where the centre is. */
function firstPlace(customers: Customer[], body: NewCustomerBody): Place {
  const center = customers.find(({ type, id }) => type === 'center' && id === body.center_id);
  const at = center?.places[0];
  return {
    id: Math.max(...customers.flatMap(({ places }) => places.map(({ id }) => id))) + 1,
    kind: body.place_kind ?? 'office',
    label: center?.name ?? (body.place_tag || 'مطب'),
    tag: body.place_tag || null,
    located: !!at?.located,
    lat: at?.lat ?? null,
    lng: at?.lng ?? null,
    geo: at?.geo ?? null,
    address: center?.address ?? body.address,
    city: center?.city ?? body.city,
    center_id: center?.id ?? null,
  };
}
