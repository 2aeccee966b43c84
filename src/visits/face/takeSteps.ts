import type { Verbs } from '@/core/client';
import { Cancelled, sleep } from './sleep';
import type { FaceChallenge, FaceProbe, ProbeBody } from './types';

/** What a check needs around it. */
export interface CheckTerms {
  /** Takes one picture: the text of a Base64 JPEG. */
  shoot: () => Promise<string>;
  onStep: (name: string, index: number, count: number) => void;
  onHint: (text: string, seen: boolean) => void;
  signal: AbortSignal;
  server: Verbs;
}

interface Taken {
  /** The movement of each frame. */
  steps: string[];
  frames: string[];
}

const FIRST_PAUSE_MS = 700;
const PAUSE_MS = 400;
const LONGEST_STEP_MS = 9000;
/** So many frames of a step are sent, the newest. */
const KEPT = 6;
/** So many are enough when the server doesn't say whether it saw the movement. */
const UNPROBED = 4;

/** Films the movements one after another, while the server tells from the frames whether it sees them. */
export async function takeSteps({ nonce, steps }: FaceChallenge, terms: CheckTerms): Promise<Taken> {
  const { shoot, onStep, onHint, signal, server } = terms;
  /** Frames that follow the one in which the movement was seen. */
  const wanted = steps.length === 1 ? 3 : 1;
  const taken: Taken = { steps: [], frames: [] };
  let isProbing = true;

  /** Null once the server can't be asked. */
  const probe = async (step: string, frame: string): Promise<FaceProbe | null> => {
    const body: ProbeBody = { nonce, step, frame };
    return server.post<FaceProbe>('/faceproof/probe64', body).catch(() => null);
  };

  async function film(step: string): Promise<string[]> {
    const begun = Date.now();
    let frames: string[] = [];
    let afterSeen = -1;
    while (!signal.aborted) {
      const frame = await shoot();
      frames = [...frames, frame].slice(-KEPT);
      if (afterSeen >= 0) afterSeen += 1;
      const answer = isProbing ? await probe(step, frame) : null;
      isProbing = answer !== null;
      if (answer) {
        if (answer.seen) afterSeen = Math.max(afterSeen, 0);
        const seen = afterSeen >= 0;
        onHint(seen ? 'عالی' : answer.message, seen);
      }
      const isEnough = afterSeen >= wanted || (!isProbing && frames.length >= UNPROBED);
      if (isEnough || Date.now() - begun > LONGEST_STEP_MS) break;
    }
    if (signal.aborted) throw new Cancelled();
    return frames;
  }

  for (const [index, step] of steps.entries()) {
    onStep(step, index, steps.length);
    onHint('', false);
    await sleep(index ? PAUSE_MS : FIRST_PAUSE_MS, signal);
    const frames = await film(step);
    taken.frames.push(...frames);
    taken.steps.push(...frames.map(() => step));
  }
  return taken;
}
