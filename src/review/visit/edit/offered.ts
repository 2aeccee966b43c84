import type { VisitFormData } from '@/visits/state';
import type { VisitEdit } from './editBody';

const unique = (...lists: readonly (readonly string[])[]) => [...new Set(lists.flat())];

type Offers = (start: VisitEdit, edit: VisitEdit, data: VisitFormData | undefined) => string[];

// What stood there at first keeps its place: a chip that was taken off can be put back.

/** The products of the rep's line, then what else was presented. */
export const offeredProducts: Offers = (start, edit, data) =>
  unique(data?.products.slice(0, data.line_n ?? undefined) ?? [], start.products, edit.products);

/** What was delivered, then the other approved messages of the chosen products. */
export const offeredMessages: Offers = (start, edit, data) =>
  unique(
    start.messages,
    data?.msg_chips.filter((chip) => edit.products.some((product) => chip.startsWith(`${product}: `))) ?? [],
    edit.messages,
  );
