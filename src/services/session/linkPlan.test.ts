import type { Account, Mode } from '@/core/client';
import { linkPlan } from './linkPlan';

const rep: Account = { id: '7', name: 'مریم رضایی', role: 'rep' };
const manager: Account = { ...rep, role: 'manager' };
const both: Account = { ...manager, field_work: true };

test.each<[string, Account | null, Mode, Mode, string]>([
  ['/?as=rep', both, 'manager', 'rep', '/rep'],
  ['/?as=rep', rep, 'manager', 'manager', '/rep'],
  ['/?as=rep', manager, 'manager', 'manager', '/admin'],
  ['', null, 'manager', 'manager', '/'],
  ['/rep/day', manager, 'manager', 'manager', '/rep/day'],
  ['/oversight/approvals/', both, 'rep', 'manager', '/admin/approvals'],
  ['/oversight/approvals', manager, 'manager', 'manager', '/oversight/approvals'],
  ['/admin', both, 'rep', 'manager', '/admin'],
  ['/administration', both, 'rep', 'rep', '/administration'],
  ['/period/3', both, 'manager', 'rep', '/period/3'],
  ['/periods', both, 'manager', 'manager', '/periods'],
  ['/', both, 'rep', 'rep', '/rep'],
  ['#top', both, 'manager', 'manager', '/admin#top'],
  [
    '/visits/5?b=1&as&a=2&as=x&assist=1#n?as=rep',
    both,
    'manager',
    'manager',
    '/visits/5?b=1&a=2&assist=1#n?as=rep',
  ],
])('%s opens in the mode that it asks for', (link, who, mode, planned, href) => {
  expect(linkPlan(link, who, mode)).toEqual({ mode: planned, href });
});
