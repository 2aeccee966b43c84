import { AppState } from 'react-native';
import { updates } from '@/platform/updates';
import type { UpdateCheck } from '@/platform/updates/types';

/** This build takes over-the-air updates. */
export const hasOwnUpdates = true;

const FOREGROUND_GAP_MS = 900_000;

export interface CheckState {
  launched: boolean;
  lastCheck: number | null;
}

/** Looks for an update when the app comes back, not at its launch, and every 15 minutes at most. */
export function onForeground(state: CheckState, now: number): { check: boolean; state: CheckState } {
  if (!state.launched) return { check: false, state: { ...state, launched: true } };
  if (state.lastCheck !== null && now - state.lastCheck < FOREGROUND_GAP_MS) return { check: false, state };
  return { check: true, state: { ...state, lastCheck: now } };
}

export const shouldFetch = (found: UpdateCheck) => found.isAvailable || found.isRollBackToEmbedded;

async function checkAndDownload() {
  try {
    if (shouldFetch(await updates.check())) await updates.download();
  } catch {
    // the app goes on with the code it runs
  }
}

export function checkNow(): void {
  if (updates.on) void checkAndDownload();
}

/** Gives the function that stops the checks. */
export function startUpdateChecks(): () => void {
  if (!updates.on) return () => {};
  let state: CheckState = { launched: false, lastCheck: null };
  const cameUp = () => {
    const next = onForeground(state, Date.now());
    state = next.state;
    if (next.check) void checkAndDownload();
  };

  let before = AppState.currentState;
  if (before === 'active') cameUp();
  const listening = AppState.addEventListener('change', (now) => {
    if (now === 'active' && before !== 'active') cameUp();
    before = now;
  });
  return () => listening.remove();
}
