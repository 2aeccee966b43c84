import { productOf, type VisitFormState } from '@/visits/state';

/** What the choice of delivered messages reads of the visit. */
export type Delivered = Pick<VisitFormState, 'products' | 'messages' | 'msgIds' | 'msgKeys' | 'aiMessages'>;

interface Offered {
  /** The approved messages of each product that was presented or spoken of. */
  groups: { product: string; chips: string[] }[];
  /** In the report's own words. */
  others: string[];
}

/** What the rep may mark as delivered. A marked message never goes missing: it would be sent unseen. */
export function offeredMessages({ products, messages, aiMessages }: Delivered, chips: string[]): Offered {
  const isChip = (text: string) => chips.includes(text);
  const named = new Set([...products, ...messages.filter(isChip).map(productOf)]);
  return {
    groups: [...named]
      .map((product) => ({ product, chips: chips.filter((chip) => productOf(chip) === product) }))
      .filter((group) => group.chips.length > 0),
    others: [...new Set([...aiMessages, ...messages])].filter((text) => !isChip(text)),
  };
}
