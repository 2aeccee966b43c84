import { productOf } from './delivered';
import type { ExtractResult } from './extractResult';
import { fillTranscripts } from './files';
import { idText } from './rejected';
import { reportSig } from './report';
import { mergeRows } from './rows';
import type { AltField, VisitFormState } from './types';

type Pairs = [text: string, key: string][];

/** Each text with what stands at its place in the other list. */
export const pairsOf = (
  texts: readonly string[] | undefined,
  keys: readonly (string | null)[] | null | undefined,
): Pairs => (texts ?? []).flatMap((text, index) => (text ? [[text.trim(), keys?.[index] ?? '']] : []));

/** The new keys, except where the rep chose another one; none at all never replaces one. */
export function mergeCats(current: Record<string, string>, previous: Pairs, next: Pairs) {
  const before = new Map(previous);
  const merged = new Map(Object.entries(current));
  for (const [text, key] of next) {
    const isOwn = Object.hasOwn(current, text) && current[text] !== before.get(text);
    if (!isOwn && (key || !merged.has(text))) merged.set(text, key);
  }
  return Object.fromEntries(merged);
}

const ALT_FIELDS: readonly AltField[] = ['objections', 'reaction', 'summary'];

/** What the AI has to say for the fields that the rep may have written. */
const aiValues = (result: ExtractResult | null): Record<AltField, string> => ({
  objections: result?.objections.filter(Boolean).join('\n') ?? '',
  reaction: result?.reaction ?? '',
  summary: result?.summary ?? '',
});

/** Beside what the rep wrote, the AI's reading is offered when it is new; what was declined stays away. */
function offers(s: VisitFormState, result: ExtractResult): VisitFormState['aiAlt'] {
  const before = aiValues(s.analysis.result);
  const now = aiValues(result);
  return Object.fromEntries(
    ALT_FIELDS.filter((field) => s.edited[field])
      .map((field) => [field, now[field] === before[field] ? s.aiAlt[field] : now[field]] as const)
      .filter(([field, text]) => text && text !== (s[field] ?? '')),
  );
}

function mergeMessages(s: VisitFormState, result: ExtractResult) {
  const isChip = (text: string) => s.msgChips.includes(text);
  const isRejected = (text: string) =>
    s.rejected.includes(text) || (isChip(text) && s.rejected.includes(productOf(text)));
  const kept = s.messages.filter((text) => !s.aiMessages.includes(text));
  const found = result.messages_delivered.filter(Boolean);
  const messages = [...new Set([...kept, ...found.filter((text) => !isRejected(text))])];
  const foundIds = (result.message_ids ?? []).filter((id) => !s.rejected.includes(idText(id)));
  return {
    messages,
    aiMessages: [...new Set(found.filter((text) => !isChip(text)))],
    msgIds: [...new Set([...s.msgIds, ...foundIds])].filter((id) => messages.includes(s.msgKeys[id] ?? '')),
  };
}

/** A guess that the report doesn't speak of was wrong. */
function mergeProducts({ products, guess, rejected }: VisitFormState, result: ExtractResult): string[] {
  const kept = products.filter((product) => product !== guess || result.products.includes(product));
  return [...new Set([...kept, ...result.products.filter((product) => !rejected.includes(product))])];
}

function mergeReactions(s: VisitFormState, { reactions, reaction, products }: ExtractResult) {
  const found = reactions ?? Object.fromEntries(reaction ? products.map((one) => [one, reaction]) : []);
  const own = Object.entries(s.reactions).filter(([product]) => s.reactMine.includes(product));
  return { ...found, ...Object.fromEntries(own) };
}

/** An event that is proposed again keeps the type that the rep gave it, and stays requested. */
function mergeEvents(s: VisitFormState, result: ExtractResult) {
  const known = s.proposals.events ?? [];
  const typeOf = (title: string) => known.find((event) => event.title === title && event.type)?.type ?? null;
  const requested = new Set(s.eventReqs.map((index) => known[index]?.title).filter(Boolean));
  const events = result.proposals?.events?.map((event) => ({
    ...event,
    type: event.type || typeOf(event.title),
  }));
  return {
    proposals: { ...result.proposals, ...(events && { events }) },
    eventReqs: (events ?? []).flatMap(({ title }, index) =>
      requested.has(title) && !s.rejected.includes(title) ? [index] : [],
    ),
  };
}

/** Fills in what the AI read. What the rep edited, added or took back stays as it is. */
export function applyExtract(s: VisitFormState, result: ExtractResult, seconds: number): VisitFormState {
  const { edited } = s;
  const before = s.analysis.result;
  const clips = fillTranscripts(s, result.parts);
  const mi = result.mi.map(({ topic, detail, product = null }) => ({ topic, detail, product }));
  const fus = result.followups.map(({ action, due_days }) => ({ action, days: String(due_days ?? 7) }));
  const ofObjections = (keys: 'objection_cats' | 'objection_products', current: Record<string, string>) =>
    mergeCats(current, pairsOf(before?.objections, before?.[keys]), pairsOf(result.objections, result[keys]));
  return {
    ...mergeRows(mergeRows(s, 'mi', mi), 'fus', fus),
    ...mergeMessages(s, result),
    ...mergeEvents(s, result),
    clips,
    products: mergeProducts(s, result),
    guess: null,
    aiAlt: offers(s, result),
    // What was changed while the analysis ran hasn't been read yet.
    analysedSig: reportSig(s) === s.analysingSig ? reportSig({ ...s, clips }) : s.analysingSig,
    objections: edited.objections ? s.objections : aiValues(result).objections,
    objCats: ofObjections('objection_cats', s.objCats),
    objProds: ofObjections('objection_products', s.objProds),
    msgCats: mergeCats(
      s.msgCats,
      pairsOf(before?.messages_delivered, before?.message_cats),
      pairsOf(result.messages_delivered, result.message_cats),
    ),
    reaction: edited.reaction ? s.reaction : result.reaction,
    reactions: mergeReactions(s, result),
    // what fills in a cleared one is the AI's, and goes with its report
    reactMine: s.reactMine.filter((product) => Object.hasOwn(s.reactions, product)),
    summary: edited.summary ? s.summary : result.summary,
    duration: edited.duration || !result.duration_minutes ? s.duration : String(result.duration_minutes),
    transcript: result.transcript,
    compliance: result.compliance,
    medical: result.medical_questions,
    requestMedical: edited.requestMedical ? s.requestMedical : true,
    requestRank: edited.requestRank ? s.requestRank : true,
    reviewOpen: true,
    analysis: { busy: false, error: null, seconds, result },
  };
}
