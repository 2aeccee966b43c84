import type { NbaRating } from '@/customers/suggestion';
import type { TeamAiSummary } from '@/desk/summary/TeamAiSummary';
import type { StoredReport } from './ai/aiReports';
import type { AiRules } from './ai/aiRules';
import type { Conversations } from './ai/conversations';
import type { MarketNews } from './ai/market';
import type { Customer } from './customers/customers';
import type { Followup } from './customers/followups';
import type { ProductMessage } from './customers/messages';
import type { PlaceChange } from './customers/placeChanges';
import type { StoredRule } from './decisions/autoRules';
import type { StoredDecision } from './decisions/decisions';
import type { Files } from './files/files';
import type { Delegation } from './people/delegations';
import type { Line, Person } from './people/people';
import type { GradeRulesSet } from './periods/gradeRules';
import type { StoredRound } from './periods/grading';
import type { StoredPeriod, StoredSelection } from './periods/periods';
import type { Holiday } from './plans/holidays';
import type { StoredMonthPlan } from './plans/monthPlans';
import type { Plan } from './plans/plans';
import type { StoredRecord } from './records/records';
import type { Definitions } from './records/recordTypes';
import type { StoredForm } from './visits/evalForms';
import type { StoredEvaluation } from './visits/evaluations';
import type { Visit } from './visits/visits';

export interface Notification {
  id: number;
  personId: string;
  title: string;
  body?: string;
  link?: string;
  read_at: string | null;
  created_at: string;
}

/** A phone on which somebody is signed in. */
export interface Device {
  id: number;
  personId: string;
  token: string;
  /** The build of the app that it ran last, and since when. */
  app?: { tag: string; at: string };
  device: string | null;
  created_at: string;
  last_used: string | null;
  expires_at: string;
}

/** The newest Android package, when one is on offer. */
export interface Release {
  version_code: number;
  runtime_version?: string;
  version: string;
  notes?: string;
  url: string;
}

/** What the planning unit switches for everybody. */
export interface Settings {
  /** A rep's position for a place that has none counts at once, without a manager. */
  placeAuto: boolean;
  /** The last day on which late visits need no manager's approval. */
  lateGraceUntil: string | null;
  /** Reps see the scores of their own evaluations. */
  repSeesScores: boolean;
  /** Visits that a rep can make in a month, where neither the rep nor the line has another number. */
  capacity: number;
}

/** What a rep was advised to aim at in a visit to a doctor. */
export interface GivenSuggestion {
  sid: number;
  rep_id: number;
  cid: number;
  goal: string;
  product: string | null;
  at: string;
  rating: NbaRating | null;
}

/** A decision that was taken, in words; only those of approvals hold the word «تأیید». */
export interface RecentDecision {
  id: number;
  ts: string;
  text: string;
  link: string;
  /** Whose item it was, and who decided. */
  rep_id: string;
  by: string;
  /** By somebody who looks after this work for the manager. */
  delegate: boolean;
}

/** All that the server knows. What only one feature needs lives in that feature's file. */
export interface Company {
  lines: Line[];
  /** Products that every line sells. */
  otherProducts: string[];
  /** What reps may say about the products. */
  productMessages: ProductMessage[];
  people: Person[];
  customers: Customer[];
  /** Oldest first, like all lists here that grow. */
  visits: Visit[];
  /** Visits that their reps took back. */
  withdrawn: Visit[];
  followups: Followup[];
  plans: Plan[];
  monthPlans: StoredMonthPlan[];
  holidays: Holiday[];
  placeChanges: PlaceChange[];
  evalForms: StoredForm[];
  evaluations: StoredEvaluation[];
  /** What rules decided in a manager's place. */
  decisions: StoredDecision[];
  /** Values and locks of those rules, where somebody has set them. */
  autoRules: StoredRule[];
  definitions: Definitions;
  /** What was recorded of types that are no visits. */
  records: StoredRecord[];
  /** Planning periods, and the doctors whom reps have chosen for them. */
  periods: StoredPeriod[];
  selections: StoredSelection[];
  rounds: StoredRound[];
  gradeRules: GradeRulesSet;
  settings: Settings;
  /** How suggestions for the next visit are made: with AI, from rules, or without being stored. */
  suggestions: 'usual' | 'rules' | 'unstored';
  /** How a face check ends: well, after one more movement, or not well. */
  face: 'passes' | 'moves' | 'fails';
  /** The suggestions that reps were shown, and what they thought of them. */
  givenSuggestions: GivenSuggestion[];
  /** What the assistant was asked and answered. */
  conversations: Conversations;
  /** What reps heard in the market outside of visits; `marketNewsOf` gives all of it. */
  marketNews: MarketNews[];
  aiRules: AiRules;
  /** Reports that managers had the AI write. */
  aiReports: StoredReport[];
  /** What the AI last said about a manager's team, by the manager's id. */
  teamSummaries: Map<string, TeamAiSummary>;
  files: Files;
  devices: Device[];
  notifications: Notification[];
  recentDecisions: RecentDecision[];
  /** Oversight work that managers have handed to somebody; `teamOf` goes by it. */
  delegations: Delegation[];
  release: Release | null;
  guideVideos: number;
}
