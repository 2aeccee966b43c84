import { NO_ANALYSIS } from './initialState';
import type { VisitFormState } from './types';

/** Takes out what came from the AI, when nothing of the report is left. What the rep wrote or confirmed stays. */
export function clearAnalysis(s: VisitFormState): VisitFormState {
  const { edited, aiMessages } = s;
  const isOwn = (chip: string) => !aiMessages.includes(chip);
  const keep = <Value>(map: Record<string, Value>, keeps: (key: string) => boolean) =>
    Object.fromEntries(Object.entries(map).filter(([key]) => keeps(key)));
  return {
    ...s,
    mi: s.mi.filter(({ ai }) => !ai),
    fus: s.fus.filter(({ ai }) => !ai),
    messages: s.messages.filter(isOwn),
    msgIds: s.msgIds.filter((id) => isOwn(s.msgKeys[id] ?? '')),
    msgCats: keep(s.msgCats, isOwn),
    aiMessages: [],
    ...(!edited.objections && { objections: '', objCats: {}, objProds: {} }),
    reaction: edited.reaction ? s.reaction : null,
    summary: edited.summary ? s.summary : '',
    reactions: keep(s.reactions, (product) => s.reactMine.includes(product)),
    aiAlt: {},
    rejected: [],
    medical: [],
    proposals: {},
    eventReqs: [],
    analysedSig: null,
    transcript: '',
    compliance: null,
    analysis: NO_ANALYSIS,
  };
}
