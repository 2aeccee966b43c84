import type { Company } from '../../company/company';
import { isRep, type Person, teamOf, type Viewer } from '../../company/people/people';
import { Refusal } from '../../ground/calls';

/** Whose plan a call is about: the viewer's own, or that of a rep whom a manager names. */
export function whose(company: Company, viewer: Viewer, rep: string | undefined): Person {
  if (isRep(viewer)) {
    if (rep) throw new Refusal(400, 'a rep names no other rep');
    return viewer.person;
  }
  if (!rep) throw new Refusal(400, 'a manager has to name the rep');
  const person = teamOf(company, viewer).find(({ id }) => id === rep);
  if (!person) throw new Refusal(403, 'این مدرپ در تیم شما نیست.');
  return person;
}
