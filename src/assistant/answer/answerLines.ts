import { fa } from '@/core/format';

/** How one line of an answer is drawn. */
export type AnswerLine =
  | { kind: 'blank' }
  | { kind: 'bullet' | 'number'; marker: string; text: string }
  | { kind: 'plain'; text: string; heading: boolean };

const BULLET = /^\s*[-•*]\s+(.*)$/;
const NUMBER = /^\s*([0-9۰-۹]{1,2})[.)]\s+(.*)$/;
const LONGEST_HEADING = 59;

function lineOf(line: string): AnswerLine {
  if (!line.trim()) return { kind: 'blank' };
  const [, bullet] = BULLET.exec(line) ?? [];
  if (bullet !== undefined) return { kind: 'bullet', marker: '•', text: bullet };
  const [, number, item] = NUMBER.exec(line) ?? [];
  if (item !== undefined) return { kind: 'number', marker: `${fa(number)}.`, text: item };
  return { kind: 'plain', text: line, heading: line.trim().endsWith(':') && line.length <= LONGEST_HEADING };
}

/** The assistant writes plain text: lists and headings are told by how a line begins and ends. */
export const answerLines = (text: string): AnswerLine[] => text.split(/\r?\n/).map(lineOf);
