import { type ComponentType, memo } from 'react';
import { useForm } from '../controller/FormContext';
import { isSamePart, type Part, type Shows } from '../controller/part';
import type { VisitFormHandle } from '../controller/VisitFormHandle';

interface PartCardProps<Shown extends Shows> {
  card: ComponentType<{ f: Part<Shown> }>;
  shows: Shown;
}

/** Draws a card again only when its own part of the form has changed. */
export function PartCard<Shown extends Shows>({ card, shows }: PartCardProps<Shown>) {
  // it is given the whole form, of which its type lets it read no more than its part
  return <Drawn card={card as ComponentType<{ f: VisitFormHandle }>} shows={shows} f={useForm()} />;
}

interface DrawnProps {
  card: ComponentType<{ f: VisitFormHandle }>;
  shows: Shows;
  f: VisitFormHandle;
}

const Drawn = memo(
  function Drawn({ card: Card, f }: DrawnProps) {
    return <Card f={f} />;
  },
  (was, is) => was.card === is.card && isSamePart(is.shows, was.f, is.f),
);
