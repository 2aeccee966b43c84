import { openPage } from '@/core/navigation';
import type { BiCtx, DrillExtras } from './keys';
import { drillParams } from './params';

export type OpenDrill = (extras: DrillExtras, sub?: string) => void;

/** Opens the records behind a number, a finding or a block. */
export const useOpenDrill =
  (ctx: BiCtx, view: string): OpenDrill =>
  (extras, sub) =>
    openPage({ pathname: '/bi/drill', params: drillParams(ctx, extras, sub, view) });
