import { z } from 'zod';
import type { JoinBody, StoredUpload } from '@/core/client';
import { addFile } from '../../company/files/files';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { sendFile } from '../../ground/sendFile';

const PART = 262_144;

const join = z.strictObject({
  parts: z.number().int().min(1),
  name: z.string().min(1),
  mime: z.string(),
  customer: z.string().regex(/^((doctor|pharmacy|center):\d+)?$/),
  kind: z.enum(['voice', '']),
}) satisfies z.ZodType<JoinBody>;

/** Files that arrive in parts. */
export const uploads: Feature = ({ call, company }) => {
  // The parts and their join belong to one person: an upload that goes on under another account fails here.
  const keyOf = (person: { id: string }, upload: string) => `${person.id}/${upload}`;
  const parts = new Map<string, Buffer[]>();
  const joined = new Map<string, StoredUpload>();

  call('PUT /uploads/parts/:id/:index', { body: z.instanceof(Buffer) }, ({ person, params, body }) => {
    if (!/^[a-z0-9]{16}$/.test(params.id) || !/^\d{1,5}$/.test(params.index))
      throw new Refusal(400, `no part ${params.id}/${params.index}`);
    if (body.length > PART) throw new Refusal(413, 'این بخش فایل بزرگ‌تر از اندازه است.');
    const key = keyOf(person, params.id);
    const sent = parts.get(key) ?? [];
    sent[Number(params.index)] = body;
    parts.set(key, sent);
  });

  call('POST /uploads/parts/:id', { body: join }, ({ person, params, body }) => {
    const key = keyOf(person, params.id);
    const before = joined.get(key);
    if (before) return before;
    const sent = (parts.get(key) ?? []).filter(Boolean);
    if (sent.length !== body.parts || sent.slice(0, -1).some((part) => part.length !== PART))
      throw new Refusal(409, 'بخش‌های فایل کامل نیست؛ دوباره بفرستید.');
    const bytes = Buffer.concat(sent);
    const kind = body.kind || (body.mime.startsWith('image/') ? 'image' : 'file');
    const about = addFile(company.files, person.id, { ...body, kind }, bytes);
    joined.set(key, about);
    parts.delete(key);
    return about;
  });

  call(
    'GET /uploads/:id',
    { query: z.strictObject({ download: z.literal('1').optional() }) },
    ({ params, query, request, reply }) => {
      const file = company.files.get(Number(params.id));
      if (!file) throw new Refusal(404, 'این فایل پیدا نشد.');
      return sendFile(request, reply, file.bytes, file.about.mime, query.download && file.about.name);
    },
  );

  call('DELETE /uploads/:id', {}, ({ person, params }) => {
    const file = company.files.get(Number(params.id));
    if (file?.personId !== person.id) throw new Refusal(404, 'این فایل پیدا نشد.');
    if (file.inUse) throw new Refusal(409, 'این فایل در یک ویزیت ثبت شده است و حذف نمی‌شود.');
    company.files.set(Number(params.id), null);
  });
};
