import { setTimeout as wait } from 'node:timers/promises';
import { z } from 'zod';
import type { ExtractBody } from '@/visits/sending';
import { read } from '../../company/visits/extractions';
import { typeBy } from '../../company/visits/ownRows';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { findCustomer } from '../customers/findCustomer';
import { ownFiles } from './ownFiles';
import { customerRef } from './payload';

export const extractBody = z.strictObject({
  customer: customerRef,
  text: z.string(),
  attachments: z.array(z.number().int()),
  products: z.array(z.string()),
  transcripts: z.record(z.string(), z.string()),
  type: z.string().min(1).optional(),
}) satisfies z.ZodType<ExtractBody>;

/** Reads a report while it is recorded. See `read` for the words that it knows. */
export const extract: Feature = ({ call, company }) => {
  call('POST /extract', { body: extractBody }, async ({ body, person }) => {
    const files = ownFiles(company, person, body.attachments);
    const { seconds, error, result } = read({
      text: body.text,
      clips: files
        .filter(({ kind }) => kind === 'voice')
        .map(({ id }) => ({ id, transcript: body.transcripts[id] ?? '' })),
      customer: body.customer ? findCustomer(company, body.customer) : undefined,
      person,
      productMessages: company.productMessages,
      products: body.products,
      type: typeBy(company, body.type ?? ''),
    });
    await wait(seconds * 1000, undefined, { ref: false });
    if (error) throw new Refusal(502, error, { parts: result.parts });
    return result;
  });
};
