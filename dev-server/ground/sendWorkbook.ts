import type { FastifyReply } from 'fastify';
import writeWorkbook from 'write-excel-file/node';
import type { Cell } from '@/assistant/conversation/types';

export interface Sheet {
  name: string;
  columns: readonly string[];
  rows: readonly (readonly (Cell | undefined)[])[];
}

/** Sends tables as a file for Excel, each on a sheet of its own. */
export async function sendWorkbook(reply: FastifyReply, sheets: readonly Sheet[]) {
  const book = await writeWorkbook(
    sheets.map(({ name, columns, rows }) => ({
      sheet: name,
      rightToLeft: true,
      stickyRowsCount: 1,
      data: [
        columns.map((value) => ({ value, fontWeight: 'bold' as const })),
        ...rows.map((row) => [...row]),
      ],
    })),
  ).toBuffer();
  return reply.type('application/vnd.openxmlformats-officedocument.spreadsheetml.sheet').send(book);
}
