/*
 * Answers a manager's question about how the suggestions given to reps before visits were
 * received. It picks the suggestions of the viewer's team within the period, then counts them as a
 * whole, by rep, by reason and by product, and lists up to twenty of the latest that were rated as
 * not useful. Whether a suggestion was followed isn't stored with it but worked out from the
 * visits that came after.
 */
import type {
  RepSuggestions,
  SuggestionCounts,
  SuggestionReport,
} from '@/analytics/suggestions/SuggestionReport';
import { addDays } from '@/core/format';
import type { Company, GivenSuggestion } from '../../company/company';
import { customerOf, titleOf } from '../../company/customers/customers';
import { isRep, teamOf } from '../../company/people/people';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { kpiQuery, spanFor } from '../organisation/figures';
import { countBy, mostFirst } from './market';

/** In so many days the suggested product has to come up. */
const DAYS = 7;

/** Whether the suggestions before a visit are of use. */
export const suggestionReport: Feature = ({ call, company }) => {
  call('GET /admin/suggestions', { query: kpiQuery }, ({ query, ...viewer }): SuggestionReport => {
    if (isRep(viewer)) throw new Refusal(403, 'این بخش برای مدیران است.');
    const { period, now } = spanFor(company, viewer, query);
    // A period that belongs to a line leaves only the reps of that line; otherwise the whole team
    // stays.
    const team = teamOf(company, viewer).filter(({ line }) => !period.line || line?.name === period.line);
    // `at` carries a time while the span ends in a day, so it is cut to the day; otherwise
    // suggestions of the last day would compare as later than the end.
    const given = company.givenSuggestions.filter(
      ({ rep_id, at }) =>
        team.some(({ id }) => id === String(rep_id)) && at >= now.start && at.slice(0, 10) <= now.end,
    );
    const reasons = reasonsOf(given);
    // Suggestions without a product share the empty key, and the lookup by `focus` below has to
    // use the same fallback to find them again.
    const products = countBy(given, ({ product }) => product ?? '');
    return {
      period,
      tot: countsOf(company, given),
      rows: team.flatMap(({ id, name }): RepSuggestions[] => {
        const own = given.filter(({ rep_id }) => String(rep_id) === id);
        // Reps who were given nothing in the period get no row.
        if (own.length === 0) return [];
        return [{ rep: { id: Number(id), name }, ...countsOf(company, own), reasons: reasonsOf(own) }];
      }),
      reasons: mostFirst(reasons).map((reason) => ({ reason, n: reasons[reason] ?? 0 })),
      prod: mostFirst(products).map((focus) => {
        const own = given.filter(({ product }) => (product ?? '') === focus);
        // Suggestions without a rating are in neither count, so `u` and `nu` together can be less
        // than `n`.
        const rated = (useful: boolean) => own.filter(({ rating }) => rating?.useful === useful).length;
        return { focus, n: own.length, u: rated(true), nu: rated(false) };
      }),
      recent: given
        .filter(({ rating }) => rating && !rating.useful)
        .sort((one, two) => Number(two.at > one.at) - Number(two.at < one.at))
        .slice(0, 20)
        .map(({ sid, at, rep_id, cid, product, rating }) => {
          // The customer may not be found; the row then stays, without a doctor.
          const doctor = customerOf(company, { ctype: 'doctor', cid });
          return {
            id: sid,
            created_at: at,
            cid,
            focus: product,
            reason: rating?.reason,
            note: rating?.note,
            rep: { name: team.find(({ id }) => id === String(rep_id))?.name ?? '' },
            doctor: doctor && { title: titleOf(doctor) },
          };
        }),
    };
  });
};

/**
 * Ratings without a reason are left out, so the counts can add up to less than the number of
 * ratings.
 */
const reasonsOf = (given: readonly GivenSuggestion[]) =>
  countBy(
    given.filter(({ rating }) => rating?.reason),
    ({ rating }) => rating?.reason ?? '',
  );

function countsOf({ visits }: Company, given: readonly GivenSuggestion[]): SuggestionCounts {
  // Followed means that the same rep saw the same doctor and brought up the product, from the day
  // of the suggestion to seven days later: one given on the 1st holds through the 8th. Days are
  // compared, not hours.
  const isFollowed = ({ rep_id, cid, product, at }: GivenSuggestion) =>
    visits.some(
      (visit) =>
        visit.cid === cid &&
        visit.ctype === 'doctor' &&
        visit.rep_id === rep_id &&
        visit.checkin >= at.slice(0, 10) &&
        visit.checkin.slice(0, 10) <= addDays(at.slice(0, 10), DAYS) &&
        visit.products.includes(product ?? ''),
    );
  // These counts overlap: a useful suggestion is also a rated one, and a followed one needs no
  // rating at all.
  return {
    shown: given.length,
    rated: given.filter(({ rating }) => rating).length,
    useful: given.filter(({ rating }) => rating?.useful).length,
    followed: given.filter(isFollowed).length,
  };
}
