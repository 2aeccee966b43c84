import { z } from 'zod';
import { localStampSeconds } from '@/core/format';
import type {
  ChallengeBody,
  FaceAttempt,
  FaceChallenge,
  FaceMode,
  FaceProbe,
  FaceResult,
  FaceStatus,
  ProbeBody,
  VerifyBody,
} from '@/visits/face';
import { isRep, teamOf } from '../../company/people/people';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';

const nonce = z.string();
/** A bare Base64 JPEG. */
const frame = z.string().regex(/^\/9j\//);

export const challengeBody = z.strictObject({
  purpose: z.literal('beta'),
  mode: z.enum(['verify', 'replace']),
  step_up: z.boolean(),
}) satisfies z.ZodType<ChallengeBody>;
export const probeBody = z.strictObject({
  nonce,
  step: z.string(),
  frame,
}) satisfies z.ZodType<ProbeBody>;
export const verifyBody = z.strictObject({
  nonce,
  steps: z.array(z.string()).min(1),
  frames: z.array(frame).min(1),
  context: z.strictObject({
    client_time: z.number(),
    timezone: z.string(),
    location: z
      .strictObject({
        lat: z.number(),
        lng: z.number(),
        accuracy: z.number().nullable(),
        at: z.number(),
        mocked: z.boolean(),
      })
      .nullable(),
    platform: z.literal('android'),
    os_version: z.string(),
    app_version: z.string().nullable(),
    app: z.strictObject({ client: z.literal('kivos-pila'), beta: z.literal(true) }),
  }),
}) satisfies z.ZodType<VerifyBody>;

interface Challenge {
  personId: string;
  mode: FaceMode;
  steps: string[];
  stepUp: boolean;
  probes: number;
}

interface Attempt extends FaceAttempt {
  personId: string;
}

const messages: Record<string, string> = {
  enrolled: 'چهره شما به‌عنوان تصویر مرجع ثبت شد.',
  replaced: 'تصویر مرجع جایگزین شد.',
  verified: 'چهره شما تأیید شد.',
  mismatch: 'چهره با تصویر مرجع مطابقت ندارد.',
  step_up: 'یک حرکت دیگر لازم است؛ سر را آرام بچرخانید.',
};

/** Tries a face against the stored one. `company.face` says how that ends. */
export const face: Feature = ({ call, company }) => {
  const enrolled = new Set<string>();
  const challenges = new Map<string, Challenge>();
  const attempts: Attempt[] = [];

  const of = (personId: string, id: string): Challenge => {
    const challenge = challenges.get(id);
    if (challenge?.personId !== personId) throw new Refusal(410, 'این تلاش منقضی شده است؛ دوباره شروع کنید.');
    return challenge;
  };

  call(
    'GET /faceproof/status',
    {},
    ({ person }): FaceStatus => ({
      enrolled: enrolled.has(person.id),
    }),
  );

  call('GET /faceproof/mine', {}, ({ person }) =>
    attempts.filter(({ personId }) => personId === person.id).reverse(),
  );

  call('GET /faceproof/team', {}, (viewer): FaceAttempt[] => {
    if (isRep(viewer)) throw new Refusal(403, 'این بخش برای مدیران است.');
    const names = new Map(teamOf(company, viewer).map(({ id, name }) => [id, name]));
    return attempts
      .filter(({ personId }) => names.has(personId))
      .reverse()
      .map((attempt) => ({ ...attempt, name: names.get(attempt.personId), subject: attempt.personId }));
  });

  call('POST /faceproof/challenge', { body: challengeBody }, ({ person, body }): FaceChallenge => {
    const id = `n${challenges.size + 1}`;
    const first = body.mode === 'replace' || !enrolled.has(person.id);
    const steps = first ? ['center', 'left', 'right'] : [body.step_up ? 'left' : 'center'];
    challenges.set(id, { personId: person.id, mode: body.mode, steps, stepUp: body.step_up, probes: 0 });
    return { nonce: id, steps };
  });

  call('POST /faceproof/probe64', { body: probeBody }, ({ person, body }): FaceProbe => {
    const challenge = of(person.id, body.nonce);
    challenge.probes += 1;
    // every movement is seen in its second picture
    return challenge.probes % 2 === 0
      ? { seen: true, message: 'عالی' }
      : { seen: false, message: 'کمی آرام‌تر؛ صورت در کادر بماند.' };
  });

  call('POST /faceproof/verify64', { body: verifyBody }, ({ person, body }): FaceResult => {
    const { mode, stepUp } = of(person.id, body.nonce);
    challenges.delete(body.nonce);
    if (body.steps.length !== body.frames.length) throw new Refusal(400, 'تصویر‌ها کامل نرسید.');
    const known = enrolled.has(person.id);
    const status =
      company.face === 'moves' && !stepUp
        ? 'step_up'
        : company.face === 'fails' && known
          ? 'mismatch'
          : !known
            ? 'enrolled'
            : mode === 'replace'
              ? 'replaced'
              : 'verified';
    const ok = status !== 'step_up' && status !== 'mismatch';
    if (ok) enrolled.add(person.id);
    const score = known ? (ok ? 0.71 : 0.21) : null;
    attempts.push({
      id: attempts.length + 1,
      personId: person.id,
      status,
      ok,
      score,
      live: 0.93,
      created_at: localStampSeconds(Date.now()),
    });
    return {
      ok,
      status,
      message: messages[status] ?? '',
      score,
      liveness: { live: 0.93 },
      flags: ['single_face'],
      reasons: ok ? [] : [status],
    };
  });
};
