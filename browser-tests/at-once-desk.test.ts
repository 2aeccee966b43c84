import type { DevServer } from '../dev-server/server';
import { button, expect } from './fixtures';
import { type AtOnce, atOnce } from './twoAtOnce';

const flagged = ({ company }: DevServer) =>
  company.visits.filter(({ compliance_status }) => compliance_status === 'flag');

/** A manager closes what was found in a report, while its analysis finds more. */
const closing = (where: string, address: (server: DevServer) => string): AtOnce => ({
  what: `a finding that nobody has read isn’t closed with the others: ${where}`,
  who: ['manager', 'admin'],
  begin: async (page, server) => {
    await page.goto(address(server));
    await button(page, 'بررسی شد').first().waitFor();
  },
  meanwhile: async (_, server) => {
    const more = { type: 'adverse_event', label: 'عارضه دارویی', quote: 'بیمار از تپش قلب گفت' };
    for (const { compliance } of flagged(server))
      compliance.push({ ...more, severity: 'high', source: 'ai' });
  },
  end: async (page, server) => {
    const { length } = flagged(server);
    await button(page, 'بررسی شد').first().tap();
    await expect(page.getByText(/^این مورد در این میان تغییر کرده است، پس چیزی ثبت نشد/)).toBeVisible();
    await expect(page.getByText('«بیمار از تپش قلب گفت»').first()).toBeVisible();
    expect(flagged(server)).toHaveLength(length);
    await button(page, 'بررسی شد').first().tap();
    await expect.poll(() => flagged(server).length).toBe(length - 1);
  },
});

atOnce([
  closing('in the queue', () => '/admin/compliance'),
  closing('on the visit’s page', (server) => `/visit/${flagged(server)[0]?.id}`),
]);
