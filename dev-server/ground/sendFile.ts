import type { FastifyReply, FastifyRequest } from 'fastify';

/** Sends a file, or the part of it that a player asks for; with a name it is saved and not shown. */
export function sendFile(
  request: FastifyRequest,
  reply: FastifyReply,
  bytes: Buffer,
  mime: string,
  name?: string,
) {
  reply.type(mime).header('accept-ranges', 'bytes');
  if (name) reply.header('content-disposition', `attachment; filename*=UTF-8''${encodeURIComponent(name)}`);
  const [, first, last] = /^bytes=(\d*)-(\d*)$/.exec(request.headers.range ?? '') ?? [];
  if (!first && !last) return reply.send(bytes);
  const start = first ? Number(first) : Math.max(0, bytes.length - Number(last));
  const end = first && last ? Math.min(Number(last), bytes.length - 1) : bytes.length - 1;
  if (start < 0 || start > end)
    return reply.status(416).header('content-range', `bytes */${bytes.length}`).send();
  return reply
    .status(206)
    .header('content-range', `bytes ${start}-${end}/${bytes.length}`)
    .send(bytes.subarray(start, end + 1));
}
