import { reactionText } from '@/core/format';
import type { VisitFormState } from './types';

/** The product of an approved message's chip, "product: type". */
export const productOf = (chip: string): string => chip.split(': ', 1)[0] ?? '';

/** The approved texts that share a chip. */
export const msgIdsOf = ({ msgKeys }: Pick<VisitFormState, 'msgKeys'>, chip: string): number[] =>
  Object.keys(msgKeys)
    .filter((id) => msgKeys[id] === chip)
    .map(Number)
    .sort((a, b) => a - b);

type Delivered = Pick<VisitFormState, 'messages' | 'msgIds' | 'msgKeys'>;

/** How many of a chip's texts are marked as presented. */
export const picksOf = (s: Delivered, chip: string): number =>
  msgIdsOf(s, chip).filter((id) => s.msgIds.includes(id)).length;

/** Delivered messages of which nobody has said which text was presented. */
export const unsureTypes = (s: Delivered): string[] =>
  s.messages.filter((chip) => msgIdsOf(s, chip).length > 1 && !picksOf(s, chip));

/** The presented texts: those that were marked, and the only one of its chip. */
export function deliveredIds(s: Delivered): number[] {
  const marked = s.msgIds.filter((id) => s.messages.includes(s.msgKeys[id] ?? ''));
  const only = s.messages.map((chip) => msgIdsOf(s, chip)).filter(({ length }) => length === 1);
  return [...new Set([...marked, ...only.flat()])];
}

type Reactions = Pick<VisitFormState, 'products' | 'reaction' | 'reactions'>;

/** Of the chosen products. */
export const productReactions = ({ products, reactions }: Reactions): Record<string, string> =>
  Object.fromEntries(
    products.flatMap((product) => {
      const reaction = Object.hasOwn(reactions, product) && reactions[product];
      return reaction ? [[product, reaction]] : [];
    }),
  );

export const mainReaction = (s: Reactions): string | null =>
  Object.values(productReactions(s))[0] ?? s.reaction ?? null;

export const reactionWords = (s: Reactions): string =>
  reactionText({ reaction: mainReaction(s), reactions: productReactions(s) }) ?? '';
