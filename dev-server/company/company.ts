import type { Customer } from './customers';
import type { StoredDecision } from './decisions';
import type { StoredForm } from './evalForms';
import type { StoredEvaluation } from './evaluations';
import type { Files } from './files';
import type { Followup } from './followups';
import type { Line, Person } from './people';
import type { PlaceChange } from './placeChanges';
import type { Plan } from './plans';
import type { StoredRecord } from './records';
import type { Definitions } from './recordTypes';
import type { Visit } from './visits';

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
  /** Late visits need no manager's approval. */
  lateGrace: boolean;
  /** Reps see the scores of their own evaluations. */
  repSeesScores: boolean;
}

/** All that the server knows. What only one feature needs lives in that feature's file. */
export interface Company {
  lines: Line[];
  people: Person[];
  customers: Customer[];
  /** Oldest first, like all lists here that grow. */
  visits: Visit[];
  /** Visits that their reps took back. */
  withdrawn: Visit[];
  followups: Followup[];
  plans: Plan[];
  placeChanges: PlaceChange[];
  evalForms: StoredForm[];
  evaluations: StoredEvaluation[];
  /** What rules decided in a manager's place. */
  decisions: StoredDecision[];
  definitions: Definitions;
  /** What was recorded of types that are no visits. */
  records: StoredRecord[];
  settings: Settings;
  /** How suggestions for the next visit are made: with AI, from rules, or without being stored. */
  suggestions: 'usual' | 'rules' | 'unstored';
  /** How a face check ends: well, after one more movement, or not well. */
  face: 'passes' | 'moves' | 'fails';
  files: Files;
  devices: Device[];
  notifications: Notification[];
  /** Oversight work that a manager has handed to somebody: person id → task → number of reps. */
  delegated: Record<string, Record<string, number>>;
  release: Release | null;
  guideVideos: number;
}
