import { isAtHand } from '@/visits/drafts';
import type { Surroundings } from '../controller/surroundings';
import { visitForm } from '../controller/visitForm';
import { extraction } from '../extraction/extraction';
import { reportFiles } from '../files/reportFiles';
import { ownInputs } from '../own/ownInputs';
import { saving } from '../saving/saving';

/** The form and its steps: plain objects, which what ends after a wait still finds as they are by then. */
export function visitSteps(user: string) {
  let surroundings: Surroundings;
  const around = () => surroundings;
  const form = visitForm(user, isAtHand);
  const analysis = extraction(form, around);
  const files = reportFiles(form, around, analysis);
  return {
    form,
    analysis,
    files,
    own: ownInputs(form, around),
    saving: saving(form, around, files),
    surround(next: Surroundings) {
      surroundings = next;
    },
  };
}
