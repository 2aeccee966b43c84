import { decisionText } from './decisionText';

test.each([
  [{ status: 'approved', decided_by: 'auto', self_decided: true }, 'تأیید شد طبق قاعده خودکار'],
  [{ status: 'withdrawn', self_decided: true, decider: { name: 'سارا' } }, 'پس گرفته شد توسط خود'],
  [
    { status: 'rejected', decider: { name: 'مهدی رستگار' }, decided_at: '2026-03-21T23:59:00' },
    'رد شد توسط مهدی رستگار | ۱۴۰۵/۰۱/۰۱',
  ],
  [{ status: 'archived', decider: null }, 'archived'],
])('%j reads: %s', (request, text) => {
  expect(decisionText(request)).toBe(text);
});
