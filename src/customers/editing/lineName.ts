import type { CustomerLine } from '../CustomerLine';

/** What belongs to no line has a name of its own. */
export const lineName = ({ line, label }: CustomerLine): string => (line ? `لاین ${label}` : label);
