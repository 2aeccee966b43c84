import { Platform } from 'react-native';
import {
  type Account,
  ApiError,
  api,
  canFieldWork,
  effectiveMode,
  type Mode,
  nextSession,
  parseMode,
  sessionNumber,
  setAuth,
  setMode,
} from '@/core/client';
import { leaveAll } from '@/core/navigation';
import { clearReads } from '@/core/reads';
import { usableAccount } from './account';
import { linkPlan } from './linkPlan';
import { forgetSession, readMode, readToken, readUser, writeMode, writeSession, writeUser } from './storage';
import { change, current, type Destination } from './store';

/** The client's own words for an answer that it can't use. */
const UNUSABLE = 'ارتباط با سرور برقرار نشد؛ دوباره تلاش کنید.';

/** What the user sees in the list of signed-in devices. */
const deviceName = Platform.OS === 'web' ? 'Browser' : `Android ${Platform.Version}`;

type Also = Partial<Pick<ReturnType<typeof current>, 'fellBack' | 'destination'>>;

function apply(account: Account | null, asked: Mode, also: Also = {}) {
  const before = current();
  setMode(effectiveMode(account, asked), leaveRepMode);
  change({ account, asked, ...also });
  // the server answers each account and each mode differently
  if (account?.id !== before.account?.id || current().mode !== before.mode) clearReads();
}

/** The start page sends on to the area of the role. */
const START: Destination = { href: '/', afresh: true };

/** What the app hands down to its session. */
export interface Surroundings {
  /** Runs before the screens of an account open, and holds them up until it settles. */
  prepare: (account: Account) => Promise<unknown>;
  /** What else ends with the session, such as the user's reminders. */
  onCleared: () => void;
  /** The stored session stands, and nothing of its screens is made yet. */
  onRestored?: (user: Account) => void;
}

let around: Surroundings = { prepare: async () => {}, onCleared: () => {} };

/** Ends the session on this phone. What waits to be sent stays, for the same account. */
async function clearSession() {
  nextSession();
  setAuth(null);
  const forgotten = forgetSession();
  apply(null, 'manager', { fellBack: 0, destination: null });
  around.onCleared();
  await forgotten;
}

/** Reads the account again; what is chosen on the phone by then still holds. */
async function refreshAccount() {
  const mine = sessionNumber();
  const answer = await api.get<{ user?: unknown }>('/me').catch(() => null);
  const account = usableAccount(answer?.user);
  if (!account) return;
  const isKnown = account.id === current().account?.id;
  if (!isKnown) await around.prepare(account);
  if (sessionNumber() !== mine) return;

  const { mode, asked, account: before } = current();
  // the phone had somebody else stored beside this token
  const isOther = before !== null && !isKnown;
  if (isOther) {
    nextSession();
    around.onCleared();
  }
  apply(account, isOther ? 'manager' : asked);
  void writeUser(account);
  if (current().mode === mode && !isOther) return;
  if (current().mode === 'manager') void writeMode('manager');
  change({ destination: START });
}

/** The server no longer lets this account work as a rep. Several refusals at once count as one. */
function leaveRepMode() {
  const { mode, account, fellBack } = current();
  if (mode !== 'rep') return;
  void writeMode('manager');
  apply(account, 'manager', { fellBack: fellBack + 1, destination: START });
  void refreshAccount();
}

/** Restores the stored session. A known user needn't wait for the network. */
async function restore() {
  const token = await readToken();
  setAuth(token, clearSession);
  if (token) {
    const [account, mode] = await Promise.all([readUser(), readMode()]);
    if (account) await around.prepare(account);
    apply(account, parseMode(mode));
    const { user } = current();
    if (user) around.onRestored?.(user);
    const refreshed = refreshAccount();
    if (!account) await refreshed;
  }
  change({ ready: true });
}

let started = false;

export function startSession(surroundings: Surroundings): void {
  around = surroundings;
  if (started) return;
  started = true;
  void restore();
}

export async function login(username: string, password: string): Promise<Account> {
  // with a shorter limit, each try on a slow line would sign in one more device, and never the user
  const answer = await api.post<{ token?: unknown; user?: unknown }>('/auth/login', {
    username,
    password,
    device: deviceName,
  });
  const token = answer?.token;
  const account = usableAccount(answer?.user);
  if (!account || typeof token !== 'string' || !token) throw new ApiError(200, UNUSABLE);
  await around.prepare(account);
  nextSession();
  setAuth(token, clearSession);
  apply(account, 'manager');
  await writeSession(token, account);
  return account;
}

/** The server hears of it on the way; nobody waits for it. */
export async function logout(): Promise<void> {
  api.post('/auth/logout').catch(() => {});
  await clearSession();
}

/** The screens of the old mode go, and with them whatever was typed there. */
export function switchMode(mode: Mode, href?: string): void {
  const { account, mode: before } = current();
  if (!account || (mode === 'rep' && !canFieldWork(account))) return;
  if (mode === before) {
    if (href) change({ destination: { href, afresh: false } });
    return;
  }
  const session = sessionNumber();
  leaveAll(() => {
    if (sessionNumber() !== session) return;
    void writeMode(mode);
    apply(current().account, mode, { destination: { href: href ?? '/', afresh: true } });
  });
}

export function openLink(link: string): void {
  // "//host" and "host:…" would leave the app; a query alone is the start page's
  if (!/^(\/(?!\/)|[?#])/.test(link)) return;
  const { account, mode } = current();
  const plan = linkPlan(link, account, mode);
  if (plan.mode === mode) change({ destination: { href: plan.href, afresh: false } });
  else switchMode(plan.mode, plan.href);
}
