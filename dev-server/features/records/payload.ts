import { z } from 'zod';
import type { FieldKind } from '@/records/definitions/kinds';
import type { RecordPayload } from '@/records/form/types';

export const day = z.string().regex(/^\d{4}-\d\d-\d\d$/);
export const time = z.string().regex(/^([01]\d|2[0-3]):[0-5]\d$/);
export const customerRef = z.string().regex(/^(doctor|pharmacy|center):\d+$/);
const written = z.string().regex(/^\S(.*\S)?$/s);

const head = {
  type: z.string().min(1),
  version: z.number().int(),
  client_id: z.string().regex(/^r[a-z0-9]{7,}$/),
  day,
  values: z.record(z.string(), z.unknown()),
};

const row = { cat: z.enum(['invited', 'other']), mark: z.enum(['absent', 'came', 'stayed']).optional() };

export const attendee = z.union([
  z.strictObject({ customer: customerRef, ...row }),
  z.strictObject({ name: written, ...row }),
]);

/** What each family of types sends, and nothing besides. */
export const recordBodies = {
  request: z.strictObject({ ...head, customer: customerRef.optional() }),
  calendar: z.strictObject({
    ...head,
    time: time.optional(),
    end_time: time.optional(),
    rep: z.string().min(1).optional(),
    title: written.optional(),
    kind: z.string().min(1).optional(),
    note: written.optional(),
    done: z.boolean(),
  }),
  activity: z.strictObject({
    ...head,
    time: time.optional(),
    end_time: time.optional(),
    title: z.string(),
    kind: z.string(),
    plan: z.boolean().optional(),
    place: z.strictObject({ customer: customerRef, place_id: z.number().int().optional() }).optional(),
    place_text: written.optional(),
    attendees: z.array(attendee).optional(),
    others: z.number().int().min(0).max(9999).optional(),
  }),
} satisfies Record<string, z.ZodType<RecordPayload>>;

const customer = z.strictObject({ ctype: z.enum(['doctor', 'pharmacy', 'center']), cid: z.number().int() });
const many = <Item extends z.ZodType>(item: Item) => z.array(item).min(1);
const uploads = many(z.number().int().min(1));

/** How a value of each kind is stored. */
export const fieldValues: Record<FieldKind, z.ZodType> = {
  text: written,
  long_text: written,
  number: z.number(),
  // in rials, typed in tomans
  money: z.number().int().min(0).multipleOf(10),
  date: day,
  time,
  yes_no: z.boolean(),
  choice: z.string().min(1),
  choices: many(z.string().min(1)),
  product: z.string().min(1),
  products: many(z.string().min(1)),
  customer,
  customers: many(z.union([customer, z.strictObject({ name: written })])),
  person: z.string().min(1),
  photo: uploads,
  file: uploads,
  voice: uploads,
  note: z.never(),
};
