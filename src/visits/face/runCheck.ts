import { Platform } from 'react-native';
import { api, runningVersion, sessionNumber } from '@/core/client';
import { getCheckinProof, type LocationProof } from '@/core/location';
import { sleep } from './sleep';
import { type CheckTerms, takeSteps } from './takeSteps';
import type { ChallengeBody, FaceChallenge, FaceContext, FaceMode, FaceResult, VerifyBody } from './types';

/** A lost answer must not keep the user before the camera for good. */
const LONGEST_MS = 60_000;
const LOCATION_MS = 3000;
const STEP_UP_PAUSE_MS = 900;

const contextOf = (proof: LocationProof | null): FaceContext => ({
  client_time: Date.now(),
  timezone: Intl.DateTimeFormat().resolvedOptions().timeZone,
  location: proof && {
    lat: proof.lat,
    lng: proof.lng,
    accuracy: proof.accuracy,
    at: proof.at,
    mocked: proof.trust === 'mocked',
  },
  platform: 'android',
  os_version: String(Platform.Version ?? ''),
  app_version: runningVersion(),
  app: { client: 'kivos-pila', beta: true },
});

/** Checks whether the account's owner holds the phone; once, the server may ask for one more movement. */
export async function runCheck(mode: FaceMode, around: Omit<CheckTerms, 'server'>): Promise<FaceResult> {
  const session = sessionNumber();
  const terms: CheckTerms = { ...around, server: api.with({ session, timeout: LONGEST_MS }) };
  const { server, onHint, signal } = terms;
  // found while the user films
  const located = getCheckinProof().catch(() => null);
  const soon = () => new Promise<null>((done) => setTimeout(done, LOCATION_MS, null));

  const attempt = async (isStepUp: boolean): Promise<FaceResult> => {
    const asked: ChallengeBody = { purpose: 'beta', mode, step_up: isStepUp };
    const challenge = await server.post<FaceChallenge>('/faceproof/challenge', asked);
    const taken = await takeSteps(challenge, terms);
    const body: VerifyBody = {
      nonce: challenge.nonce,
      ...taken,
      context: contextOf(await Promise.race([located, soon()])),
    };
    // all frames go up at once, which takes a slow line its time
    const result = await api.with({ session }).post<FaceResult>('/faceproof/verify64', body);
    if (result.status !== 'step_up' || isStepUp) return result;
    onHint(result.message, false);
    await sleep(STEP_UP_PAUSE_MS, signal);
    return attempt(true);
  };
  return attempt(false);
}
