import type { PinOffer, VisitDetail } from '@/review/VisitDetail';
import type { Company } from '../../company/company';
import { type Customer, customerOf } from '../../company/customers/customers';
import { isRep, type Viewer } from '../../company/people/people';
import { currentOf, formFor } from '../../company/visits/evalForms';
import type { Visit } from '../../company/visits/visits';
import type { Feature } from '../../ground/feature';
import { evaluationOf, formOf } from '../evaluation/evaluationOf';
import { findVisit, isRepOf, leads, wentAlong } from '../visits/findVisit';
import { editWindow } from './editing';
import { analysisOf } from './offers';
import { told } from './told';

const doubles: Record<string, string> = {
  pending: 'منتظر تأیید همراه',
  confirmed: 'تأییدشده',
  rejected: 'همراه حضور نداشت',
};

/** One visit with all that this viewer may do with it. */
export const visitPage: Feature = ({ call, company }) => {
  call('GET /visits/:id', {}, ({ params, ...viewer }): VisitDetail => {
    const visit = findVisit(company, params.id, viewer);
    const analysis = analysisOf(company, visit, viewer);
    const v = told(company, visit);
    const customer = customerOf(company, visit);
    const nameOf = (id: number | null | undefined) => {
      const found = company.people.find((one) => one.id === String(id));
      return found ? { name: found.name } : null;
    };
    const own = company.evaluations.filter(({ visit_id }) => visit_id === visit.id);
    const mine = own.find(({ evaluator_id }) => String(evaluator_id) === viewer.person.id);
    const asked = wentAlong(visit, viewer) && visit.double_status === 'pending';
    const begun = mine && company.evalForms.find(({ code }) => code === mine.code);
    const form = begun ?? formFor(company.evalForms, visit);
    const hidden = isRep(viewer) && !company.settings.repSeesScores;
    return {
      v,
      place: customer?.places.find(({ id }) => id === visit.place_id),
      companion: nameOf(visit.double_with),
      auto: v.auto && {
        ...v.auto,
        rep: v.rep,
        can_reverse: !isRep(viewer) && leads(company, visit, viewer, 'approvals') && !v.auto.reversed_at,
      },
      double_fa: visit.double_status && doubles[visit.double_status],
      trust_fa: visit.trust === 'mocked' ? 'موقعیت ساختگی' : visit.trust && 'موقعیت دستگاه',
      other_owner: nameOf(v.other_owner),
      can_evaluate: asked && !!form,
      eval_form: asked && form ? formOf(company, form, mine?.version ?? currentOf(form).version) : null,
      my_evaluation: mine && evaluationOf(company, mine),
      evaluations: own
        .filter((one) => one === mine || (one.status === 'final' && !hidden))
        .map((one) => evaluationOf(company, one)),
      can_confirm: asked,
      analysis,
      pin_offer: customer && pinOffer(company, visit, customer, viewer),
      edit: editWindow(visit, viewer),
      history: visit.history,
      can_review_compliance:
        leads(company, visit, viewer, 'compliance') && visit.compliance_status === 'flag',
    };
  });
};

/** A position that could say where a place is, or that it has moved. */
function pinOffer(
  { placeChanges, settings }: Company,
  visit: Visit,
  customer: Customer,
  viewer: Viewer,
): PinOffer | null {
  const { lat, lng, accuracy, fix_at, distance, vtype } = visit;
  const place = customer.places.find(({ id }) => id === visit.place_id) ?? customer.places[0];
  const located = place ? place.located : customer.geo === 'exact';
  const used = placeChanges.some(({ visit_id }) => visit_id === visit.id);
  if (!isRepOf(visit, viewer) || !isRep(viewer) || vtype !== 'in_person' || lat === null || used) return null;
  if (located && (distance ?? 0) <= 300) return null;
  return {
    title: located ? 'مکان این محل کار عوض شده است؟' : 'موقعیت این محل کار ثبت نشده است',
    text: located
      ? 'موقعیت گوشی در این ویزیت از مکان ثبت‌شده دور بود.'
      : 'با ثبت موقعیت این ویزیت، فاصله شما در ویزیت‌های بعدی با آن سنجیده می‌شود.',
    place_id: place?.id ?? null,
    label: place?.label,
    address: place?.address ?? customer.address,
    city: place?.city ?? customer.city,
    places: customer.places,
    auto: settings.placeAuto,
    // a position of unknown accuracy is kept, but not shown as a point
    ...(accuracy !== null && { lat, lng, accuracy }),
    fix_at: fix_at ?? visit.checkin,
  };
}
