import type { FastifyReply } from 'fastify';
import type { Cell } from '@/assistant/conversation/types';
import { toCsv } from '@/assistant/table/csv';

/** Sends a table as the app itself writes one: Excel reads the Persian, and runs no cell as a formula. */
export const sendCsv = (reply: FastifyReply, columns: string[], rows: (Cell | undefined)[][]) =>
  reply
    .type('text/csv; charset=utf-8')
    .send(toCsv({ columns, rows: rows.map((row) => row.map((cell) => cell ?? null)) }));
