import { fa } from '@/core/format';
import type { TodoItem, TodoKind } from '@/desk/home/AdminHomeData';
import type { ApprovalsQueue } from '@/desk/queue/ApprovalsQueue';
import type { Company } from '../../company/company';
import { customerOf, titleOf } from '../../company/customers/customers';
import { teamOf, type Viewer } from '../../company/people/people';

const queue = '/admin/approvals';

/** What waits for a manager: findings first, then what reps wait for. The server names no kind for planning periods. */
export function todoOf(company: Company, viewer: Viewer, waiting: ApprovalsQueue) {
  const team = new Set(teamOf(company, viewer, 'compliance').map(({ id }) => id));
  const flagged = company.visits.filter(
    ({ compliance_status, rep_id }) => compliance_status === 'flag' && team.has(String(rep_id)),
  );
  const { months, vis, acts, reqs, selections } = waiting;
  const helds = waiting.helds ?? [];
  const doubles = waiting.doubles ?? [];
  const items: TodoItem[] = [
    ...flagged.map((visit): TodoItem => {
      const customer = customerOf(company, visit);
      return {
        kind: 'compliance',
        level: 'high',
        title: `${visit.compliance[0]?.label ?? 'یافته انطباق'} در ویزیت ${customer ? titleOf(customer) : ''}`,
        sub: visit.compliance[0]?.quote,
        link: '/admin/compliance',
      };
    }),
    ...reqs.slice(0, 2).map(
      (one): TodoItem => ({
        kind: 'request',
        level: 'mid',
        title: one.type,
        sub: one.rep?.name,
        link: `/request/${one.id}`,
      }),
    ),
    ...helds.map(
      (one): TodoItem => ({
        kind: 'held',
        level: 'mid',
        title: one.title ?? '',
        sub: one.off?.join('، '),
        link: `/activity/${one.id}`,
      }),
    ),
    ...months.map(
      (one): TodoItem => ({
        kind: 'month',
        level: 'mid',
        title: `برنامه ${one.rep?.name ?? ''}`,
        link: `/plan?rep=${one.rep_id}&d=${one.first ?? ''}`,
      }),
    ),
    ...(selections ?? []).map(
      (one): TodoItem => ({
        kind: 'selection',
        level: 'mid',
        title: `انتخاب پزشکان ${one.rep?.name ?? ''}`,
        sub: one.period.title,
        link: `/selection/${one.id}`,
      }),
    ),
    ...doubles.map(
      (one): TodoItem => ({
        kind: 'double',
        level: 'low',
        title: `ارزیابی ویزیت ${one.customer?.title ?? ''}`,
        sub: one.rep?.name,
        link: `/visit/${one.id}`,
      }),
    ),
    ...(vis.length > 0
      ? [{ kind: 'visit', title: `${fa(vis.length)} ویزیت`, link: queue, n: vis.length }]
      : []),
  ];
  const kinds: TodoKind[] = [
    { kind: 'compliance', noun: 'یافته', waits: 'منتظر بررسی', link: '/admin/compliance', n: flagged.length },
    { kind: 'month', noun: 'برنامه', waits: 'منتظر تأیید', link: queue, n: months.length },
    { kind: 'visit', noun: 'ویزیت', waits: 'منتظر تصمیم', link: queue, n: vis.length },
    { kind: 'activity', noun: 'رویداد', waits: 'منتظر تأیید', link: queue, n: acts.length },
    { kind: 'held', noun: 'برگزاری', waits: 'منتظر تصمیم', link: queue, n: helds.length },
    { kind: 'request', noun: 'درخواست', waits: 'منتظر پاسخ', link: queue, n: reqs.length },
    { kind: 'double', noun: 'دابل ویزیت', waits: 'منتظر ارزیابی', link: '/coaching', n: doubles.length },
  ];
  return { todo: items, todo_kinds: kinds };
}
