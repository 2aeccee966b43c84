import type { Feature } from '../ground/feature';
import { aiReports } from './analytics/aiReports';
import { aiRules } from './analytics/aiRules';
import { analytics } from './analytics/analytics';
import { assistantReview } from './analytics/conversations';
import { insights } from './analytics/insights';
import { market } from './analytics/market';
import { monthReport } from './analytics/month';
import { suggestionReport } from './analytics/suggestions';
import { assistant } from './assistant/assistant';
import { support } from './assistant/support';
import { builder } from './builder/builder';
import { core } from './core/core';
import { uploads } from './core/uploads';
import { customers } from './customers/customers';
import { definition } from './customers/definition';
import { editing } from './customers/editing';
import { finder } from './customers/finder';
import { followups } from './customers/followups';
import { list } from './customers/list';
import { offline } from './customers/offline';
import { places } from './customers/places';
import { suggestions } from './customers/suggestions';
import { tiles } from './customers/tiles';
import { calendar } from './day/calendar';
import { holidays } from './day/holidays';
import { home } from './day/home';
import { map } from './day/map';
import { months } from './day/months';
import { near } from './day/near';
import { plans } from './day/plans';
import { team } from './day/team';
import { approvals } from './desk/approvals';
import { complianceQueue } from './desk/compliance';
import { delegations } from './desk/delegations';
import { events } from './desk/events';
import { deskHome } from './desk/home';
import { decisionLog } from './desk/log';
import { autoRules } from './desk/rules';
import { coaching } from './evaluation/coaching';
import { doubles } from './evaluation/doubles';
import { evalForms } from './evaluation/evalForms';
import { organisation } from './organisation/organisation';
import { grading } from './periods/grading';
import { periods } from './periods/periods';
import { selectionReview } from './periods/review';
import { rounds } from './periods/rounds';
import { gradeRules } from './periods/rules';
import { selection } from './periods/selection';
import { activities } from './records/activities';
import { detail } from './records/detail';
import { holding } from './records/holding';
import { records } from './records/records';
import { requests } from './records/requests';
import { runs } from './records/runs';
import { analyses } from './review/analyses';
import { automatic } from './review/automatic';
import { compliance } from './review/compliance';
import { decide } from './review/decide';
import { editing as visitEditing } from './review/editing';
import { visitsList } from './review/list';
import { visitPage } from './review/visit';
import { session } from './shell/session';
import { shell } from './shell/shell';
import { extract } from './visits/extract';
import { face } from './visits/face';
import { visitForm } from './visits/form';
import { visits } from './visits/visits';

/**
 * To add a feature, write a file named after its folder in the app and name it in this list:
 *
 *     export const assistant: Feature = ({ call, company }) => {
 *       const turns = new Map<string, ChatTurn[]>(); // its own state, made anew at every start and reset
 *       call('GET /chat', { query: z.strictObject({ rep: z.string().optional() }) }, ({ person, query }) => …);
 *       call('POST /chat/:id/feedback', { body: z.strictObject({ … }) }, ({ params, body }) => …);
 *     };
 *
 * Types of bodies and answers come from the app with `import type`, so that the two can't drift apart. In a part such as
 * `...(x && { name })` the compiler takes any name, unless it `satisfies Partial<Answer>`. Refuse with
 * `throw new Refusal(422, 'text for the user', { field: 'name' })`. What several features read belongs to `Company`.
 *
 * The schema of a body is exported, so that a unit test can hold what the app builds to what the server takes. Such a
 * test stands beside the schema: `expect(() => placeBody.parse(bodyOf(form))).not.toThrow()`.
 */
export const features: Feature[] = [
  session,
  core,
  uploads,
  shell,
  organisation,
  support,
  customers,
  finder,
  offline,
  list,
  definition,
  tiles,
  editing,
  places,
  followups,
  suggestions,
  records,
  detail,
  holding,
  runs,
  activities,
  requests,
  visitForm,
  extract,
  visits,
  face,
  visitPage,
  visitEditing,
  visitsList,
  analyses,
  doubles,
  decide,
  approvals,
  autoRules,
  decisionLog,
  complianceQueue,
  delegations,
  deskHome,
  events,
  coaching,
  evalForms,
  automatic,
  compliance,
  selection,
  selectionReview,
  periods,
  rounds,
  grading,
  gradeRules,
  home,
  calendar,
  plans,
  months,
  team,
  holidays,
  map,
  near,
  analytics,
  market,
  aiReports,
  aiRules,
  assistantReview,
  insights,
  suggestionReport,
  monthReport,
  assistant,
  builder,
];
