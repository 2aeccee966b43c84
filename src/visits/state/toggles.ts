import { productOf } from './delivered';
import { idText, rejecting, restored } from './rejected';
import type { VisitFormState } from './types';

const without = <Item>(list: readonly Item[], item: Item) => list.filter((one) => one !== item);

/** What is taken back counts as rejected only if the last analysis had found it. */
const takeBack = (rejected: readonly string[], text: string, found: readonly string[] | undefined) =>
  found?.includes(text) ? rejecting(rejected, text) : restored(rejected, text);

export function toggleProduct(s: VisitFormState, product: string): VisitFormState {
  const guess = s.guess === product ? null : s.guess;
  if (!s.products.includes(product))
    return { ...s, guess, products: [...s.products, product], rejected: restored(s.rejected, product) };
  return {
    ...s,
    guess,
    products: without(s.products, product),
    messages: s.messages.filter((chip) => productOf(chip) !== product),
    msgIds: s.msgIds.filter((id) => productOf(s.msgKeys[id] ?? '') !== product),
    rejected: takeBack(s.rejected, product, s.analysis.result?.products),
  };
}

/** To speak of a guessed product confirms it. */
const confirmed = ({ guess }: VisitFormState, chip: string) => (productOf(chip) === guess ? null : guess);

export function toggleMessage(s: VisitFormState, chip: string): VisitFormState {
  if (!s.messages.includes(chip))
    return {
      ...s,
      messages: [...s.messages, chip],
      rejected: restored(s.rejected, chip),
      guess: confirmed(s, chip),
    };
  return {
    ...s,
    messages: without(s.messages, chip),
    msgIds: s.msgIds.filter((id) => s.msgKeys[id] !== chip),
    rejected: takeBack(s.rejected, chip, s.analysis.result?.messages_delivered),
  };
}

/** Marks an approved text as presented, or not; its chip follows. */
export function pickMessage(s: VisitFormState, id: number): VisitFormState {
  const chip = s.msgKeys[id];
  if (chip === undefined) return s;
  if (!s.msgIds.includes(id))
    return {
      ...s,
      msgIds: [...s.msgIds, id],
      messages: s.messages.includes(chip) ? s.messages : [...s.messages, chip],
      rejected: restored(restored(s.rejected, idText(id)), chip),
      guess: confirmed(s, chip),
    };
  const msgIds = without(s.msgIds, id);
  const found = s.analysis.result;
  const isRejected = found?.message_ids?.includes(id);
  const rejected = isRejected ? rejecting(s.rejected, idText(id)) : s.rejected;
  return msgIds.some((other) => s.msgKeys[other] === chip)
    ? { ...s, msgIds, rejected: restored(rejected, chip) }
    : {
        ...s,
        msgIds,
        messages: without(s.messages, chip),
        rejected: takeBack(rejected, chip, found?.messages_delivered),
      };
}

export function setReaction(s: VisitFormState, product: string, reaction: string): VisitFormState {
  const { [product]: _, ...others } = s.reactions;
  return {
    ...s,
    reactions: reaction ? { ...others, [product]: reaction } : others,
    reactMine: [...without(s.reactMine, product), product],
  };
}

export function toggleEvent(s: VisitFormState, index: number): VisitFormState {
  const event = s.proposals.events?.[index];
  const title = event?.title ?? '';
  if (s.eventReqs.includes(index))
    return { ...s, eventReqs: without(s.eventReqs, index), rejected: rejecting(s.rejected, title) };
  if (!event?.type) return s;
  return { ...s, eventReqs: [...s.eventReqs, index], rejected: restored(s.rejected, title) };
}

export function setEventType(s: VisitFormState, index: number, type: string): VisitFormState {
  const event = s.proposals.events?.[index];
  if (!event) return s;
  const events = s.proposals.events?.map((one) => (one === event ? { ...event, type } : one));
  return {
    ...s,
    proposals: { ...s.proposals, events },
    eventReqs: s.eventReqs.includes(index) ? s.eventReqs : [...s.eventReqs, index],
    rejected: restored(s.rejected, event.title),
  };
}
