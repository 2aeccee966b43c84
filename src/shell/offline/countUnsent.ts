import { queues } from './queues';

/** How much of an account's work the server doesn't have yet: the question at sign-out tells. */
export async function countUnsent(user: string): Promise<number> {
  const counts = await Promise.all(queues.map(({ count }) => count(user)));
  return counts.reduce((sum, one) => sum + one, 0);
}
