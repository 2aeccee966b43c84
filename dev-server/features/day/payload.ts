/*
 * Holds the schemas for the bodies of the calls that change a rep's plan. They are strict, so an
 * unknown key is refused and not dropped. Where a schema has to match a type of the app, satisfies
 * makes the two fail to compile when they drift apart.
 */
import { z } from 'zod';
import type { BulkPayload, PlanPayload } from '@/day/plans/PlanPayload';
import { customerRef, day, time } from '../records/payload';

/**
 * The text must be trimmed already: "a" and "a b" pass, while "" and " a" don't. The s flag lets
 * line breaks stand inside.
 */
const written = (most: number) =>
  z
    .string()
    .regex(/^\S(.*\S)?$/s)
    .max(most);

/** The app has it as a text from `/companions`, and as a number from an item. */
const companion = z.union([z.string().regex(/^\d+$/), z.number().int()]).nullable();

const rep = z.string().min(1).optional();

/**
 * The first refinement works both ways: a visit with the customer "" fails, and so does a meeting
 * with a customer.
 */
export const planBody = z
  .strictObject({
    date: day,
    kind: z.enum(['visit', 'double', 'office', 'meeting', 'leave']),
    type: z.string().min(1).optional(),
    customer: customerRef.or(z.literal('')),
    time: time.nullish(),
    title: written(200).nullish(),
    note: written(300).nullish(),
    companion: companion.optional(),
    rep,
  })
  .refine(
    ({ kind, customer }) => !!customer === (kind === 'visit' || kind === 'double'),
    'visits have a customer, and nothing else has',
  )
  .refine(({ kind, companion }) => !companion || kind === 'double', 'only a double visit has a companion')
  .refine(
    ({ customer, title }) => !customer || !title,
    'a visit has no title',
  ) satisfies z.ZodType<PlanPayload>;

export const bulkBody = z.strictObject({
  date: day,
  kind: z.enum(['visit', 'double']),
  customers: z.array(customerRef).min(1),
  companion: companion.optional(),
  note: written(300).nullish(),
  rep,
}) satisfies z.ZodType<BulkPayload>;

export const reason = z.string().min(1).max(300).optional();

/**
 * A null time and an empty one differ: null keeps the time of the item, "" removes it.
 */
export const moveBody = z.strictObject({ date: day, time: time.or(z.literal('')).nullable(), reason });

/**
 * The companion may be null but can't be left out.
 */
export const kindBody = z.strictObject({ kind: z.enum(['visit', 'double']), companion, reason });

export const orderBody = z.strictObject({ date: day, ids: z.array(z.number().int()).min(1) });

export const autoBody = z.strictObject({
  date: day,
  n: z.number().int().positive(),
  ids: z.array(z.number().int()).min(1),
  city: z.string().min(1).nullable(),
  rep,
});
