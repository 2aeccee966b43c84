import { jdate } from '@/core/format';
import type { RequestRecord } from '../types';

const WORDS: Record<string, string> = { approved: 'تأیید شد', rejected: 'رد شد', withdrawn: 'پس گرفته شد' };

type Decided = Pick<RequestRecord, 'status' | 'decided_by' | 'self_decided' | 'decider' | 'decided_at'>;

function byWhom({ decided_by, self_decided, decider }: Decided): string {
  if (decided_by === 'auto') return ' طبق قاعده خودکار';
  if (self_decided) return ' توسط خود';
  return decider?.name ? ` توسط ${decider.name}` : '';
}

/** What became of a request, by whom and when. */
export const decisionText = (request: Decided): string =>
  (WORDS[request.status] ?? request.status) +
  byWhom(request) +
  (request.decided_at ? ` | ${jdate(request.decided_at)}` : '');
