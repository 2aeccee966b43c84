import { relisted } from '@/core/newest';
import { keptRules, linesOf, toText } from './rulesText';

/** The rules in the field. */
export interface RulesDraft {
  text: string;
  /** The saved rules that the field started from. */
  base: string;
  /** When those were known to be saved, in ms. */
  at: number;
}

/** Rules that the server has told. */
interface SavedRules {
  text: string;
  at: number;
}

/** What a newer answer makes of the field: it takes the saved rules over what nobody has changed. */
export function withAnswer(draft: RulesDraft, saved: SavedRules): RulesDraft {
  const { text, base, at } = draft;
  const isNews = saved.at > at && saved.text !== base;
  // as the server keeps it: saved after all, though the answer was lost
  const isKept = toText(keptRules(text)) === saved.text;
  return isNews && (text === base || isKept) ? { ...saved, base: saved.text } : draft;
}

/** What a save makes of it: rules that were typed meanwhile stay, beside those of a colleague that were kept as well. */
export function afterSave(draft: RulesDraft, sent: string, kept: SavedRules): RulesDraft {
  const isMerged = toText(keptRules(sent)) !== kept.text;
  const typedSince = isMerged
    ? toText(relisted(linesOf(draft.text), linesOf(sent), linesOf(kept.text)))
    : draft.text;
  return { text: draft.text === sent ? kept.text : typedSince, base: kept.text, at: kept.at };
}
