import type { Offer } from '@/review/AnalysisOffer';

const NOTHING = 'موردی نیست';

export const named = (items: readonly string[]): string => items.join('، ') || NOTHING;

/** For sentences, which may hold commas themselves. */
export const said = (items: readonly string[]): string => items.join('؛ ') || NOTHING;

const eachReaction = (reactions: Record<string, string>) =>
  Object.entries(reactions)
    .map(([product, reaction]) => `${product}: ${reaction}`)
    .join('؛ ');

/** How the doctor took it: by product only where there are several. */
export function reactionLine({ reactions, reaction }: Pick<Offer, 'reactions' | 'reaction'>): string {
  const all = Object.values(reactions);
  return all.length > 1 ? eachReaction(reactions) : (all[0] ?? reaction ?? '');
}

export const foundReactions = ({ extra }: Offer): string => eachReaction(extra.reactions);

const gradesText = (current: string | null | undefined, stated: string) =>
  `گرید فعلی ${current || 'ثبت نشده'}، طبق گزارش ${stated}`;

/** Where the report has another grade than the doctor's page; empty when it has none. */
export function rankText({ stated_ranks, stated_rank, kivos_rank }: Offer): string {
  if (!stated_ranks.length) return stated_rank ? gradesText(kivos_rank, stated_rank) : '';
  return stated_ranks
    .map(({ product, kivos, rank }) => `${product ? `${product}: ` : ''}${gradesText(kivos, rank)}`)
    .join('؛ ');
}

export const fixesText = ({ fixes }: Pick<Offer, 'fixes'>): string =>
  `اصلاح متن گزارش: ${fixes.map(({ heard, fixed }) => `${heard} ← ${fixed}`).join('، ')}`;
