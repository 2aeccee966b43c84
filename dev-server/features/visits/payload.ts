import { z } from 'zod';
import type { RecordedVisit, VisitPayload } from '@/visits/sending';

const stamp = z.string().regex(/^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d$/);
const texts = z.array(z.string());
const numbers = z.array(z.number().int());
const textByText = z.record(z.string(), z.string());

export const customerRef = z.string().regex(/^((doctor|pharmacy|center):\d+)?$/);

export const finding = z.strictObject({
  type: z.string(),
  label: z.string(),
  quote: z.string(),
  note: z.string().nullish(),
  severity: z.enum(['high', 'medium']),
  source: z.string(),
});

/** Given back as the AI proposed them, with the event types that the rep chose. */
const proposals = z.strictObject({
  events: z
    .array(
      z.strictObject({
        title: z.string(),
        type: z.string().nullable(),
        products: texts,
        audience: z.string(),
      }),
    )
    .optional(),
  stated_rank: z.string().nullish(),
  kivos_rank: z.string().nullish(),
  stated_ranks: z
    .array(z.strictObject({ product: z.string(), rank: z.string(), kivos: z.string().nullish() }))
    .optional(),
});

/** What a rep's review of a report holds: the same while recording and after. */
export const review = {
  products: texts,
  messages: texts,
  message_cats: texts,
  message_ids: numbers,
  objections: texts,
  objection_cats: texts,
  objection_products: texts,
  reaction: z.string().nullable(),
  reactions: textByText,
  summary: z.string(),
  mi: z.array(
    z.strictObject({ topic: z.string().min(1), detail: z.string().min(1), product: z.string().nullable() }),
  ),
  followups: z.array(
    z.strictObject({ action: z.string().min(1), due_days: z.number().int().min(0).max(180) }),
  ),
  medical_questions: texts,
  request_medical: z.boolean(),
  event_requests: numbers,
  request_rank: z.boolean(),
  proposals,
};

export const visitPayload = z.strictObject({
  customer: customerRef,
  vtype: z.enum(['in_person', 'phone', 'data']),
  absent: z.boolean(),
  checkin: z
    .string()
    .regex(/^\d{4}-\d\d-\d\dT\d\d:\d\d$/)
    .nullable(),
  duration: z.number().int(),
  lat: z.number().nullable(),
  lng: z.number().nullable(),
  accuracy: z.number().nullable(),
  trust: z.enum(['device', 'mocked']).nullable(),
  place_id: z.number().int().nullable(),
  double_with: z.number().int().nullable(),
  reason: z.string().max(300),
  recorded_at: stamp.nullable(),
  fix_at: stamp.nullable(),
  samples: z.number().int(),
  ...review,
  report_text: z.string(),
  compliance: z.array(finding).nullable(),
  attachments: numbers,
  transcripts: textByText,
  analysed: z.boolean().optional(),
}) satisfies z.ZodType<VisitPayload>;

export const recordedVisit = visitPayload.extend({
  type: z.string().min(1),
  version: z.number().int(),
  client_id: z.string().regex(/^r[a-z0-9]{7,}$/),
  values: z.record(z.string(), z.unknown()),
}) satisfies z.ZodType<RecordedVisit>;
