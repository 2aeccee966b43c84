import type { AnalysisOffer } from '@/review/AnalysisOffer';
import type { Company } from '../../company/company';
import { isRep, type Viewer } from '../../company/people/people';
import { settle } from '../../company/visits/analyses';
import type { Visit } from '../../company/visits/visits';
import { isRepOf } from '../visits/findVisit';

const statuses: Record<AnalysisOffer['status'], string> = {
  queued: 'در صف تحلیل',
  running: 'در حال تحلیل',
  ready: 'آماده مرور',
  failed: 'ناموفق',
  confirmed: 'تأییدشده',
  dismissed: 'نادیده گرفته‌شده',
  auto: 'ثبت خودکار',
};

/** Where a visit's analysis is by now, and what the viewer may do with it. */
export function analysisOf(company: Company, visit: Visit, viewer: Viewer): AnalysisOffer | null {
  const analysis = settle(company, visit);
  if (!analysis) return null;
  const { status, attempts, error, closes_at, applied_fa, offer, result } = analysis;
  const own = isRepOf(visit, viewer) && isRep(viewer);
  return {
    status,
    attempts,
    error,
    closes_at,
    applied_fa,
    offer,
    result,
    status_fa: statuses[status],
    can_act: own && status === 'ready',
    can_retry: own && status === 'failed',
    can_dismiss: own && (status === 'ready' || status === 'failed'),
  };
}
