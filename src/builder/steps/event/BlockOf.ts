import type { DraftSpec } from '@/builder/spec/DraftSpec';

/** Why this user can't make this of the event. */
export type BlockOf = (next: DraftSpec) => string | undefined;
