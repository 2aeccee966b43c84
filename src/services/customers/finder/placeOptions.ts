import type { SelectOption } from '@/core/controls';
import { fa } from '@/core/format';
import { tight } from '@/services/customers/search/folding';
import type { CustomerFilterChoices } from './keptChoices';

export const cityOptions = (choices: CustomerFilterChoices | undefined): SelectOption<string>[] =>
  (choices?.cities ?? []).map(({ name, n }) => ({ value: name, label: name, sub: `${fa(n)} مشتری` }));

/** Thousands of centres, those of the chosen city first. */
export function centerOptions(
  choices: CustomerFilterChoices | undefined,
  city: string | undefined,
): SelectOption<number>[] {
  const centers = choices?.centers ?? [];
  const near = sameCity(city);
  return [
    ...centers.filter((place) => near(place.city)),
    ...centers.filter((place) => !near(place.city)),
  ].map((place) => ({
    value: place.id,
    label: place.name,
    sub: [place.city, place.n > 0 && `${fa(place.n)} پزشک`].filter(Boolean).join(' · '),
  }));
}

/** Tells whether a place lies in the city. One city is written in a few ways, but in thousands of places. */
function sameCity(city: string | undefined) {
  const wanted = tight(city);
  const known = new Map<string, boolean>();
  return (written: string | null | undefined): boolean => {
    if (!wanted || !written) return false;
    const answer = known.get(written) ?? tight(written) === wanted;
    known.set(written, answer);
    return answer;
  };
}
