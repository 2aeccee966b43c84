import type { Company } from './company';

/** Other states of the same company, by name, for tests and for a look at a screen. */
export const scenarios = {
  usual: () => {},
  /** The first day: nothing has happened yet. */
  empty: (company: Company) => {
    company.notifications = [];
    company.waiting = [];
    company.delegated = {};
    company.guideVideos = 0;
  },
  'new-package': (company: Company) => {
    company.release = {
      version_code: 1_000_000,
      version: '2.0.0',
      notes: 'این نسخه برای دوربین گوشی‌های تازه لازم است.',
      url: '/packages/zelvan.apk',
    };
  },
} satisfies Record<string, (company: Company) => void>;

export type Scenario = keyof typeof scenarios;
