import { rows } from '@/core/reads';
import type { ComplianceFinding } from '@/visits/state';

/** What is closed with a visit's findings: what each one says. */
export const findingsSeen = (findings: readonly ComplianceFinding[] | null | undefined) =>
  rows(findings).map(({ type, quote }) => [type, quote]);
