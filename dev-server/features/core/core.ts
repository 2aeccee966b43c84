import type { Meta } from '@/core/reads';
import { specialties } from '../../company/customers';
import type { Feature } from '../../ground/feature';

/** What every screen stands on: names, limits, record types, and the package on offer. */
export const core: Feature = ({ call, company }) => {
  call(
    'GET /meta',
    {},
    (): Meta => ({
      defs_version: 1,
      lists: {},
      labels: {
        specialty: specialties,
        plan_kind: {
          visit: 'ویزیت',
          double: 'دابل ویزیت',
          office: 'کار دفتری',
          meeting: 'جلسه',
          leave: 'مرخصی',
        },
        plan_state: {
          planned: 'برنامه‌ریزی‌شده',
          done: 'انجام‌شده',
          missed: 'انجام‌نشده',
          cancelled: 'لغوشده',
        },
      },
      rules: { max_per_visit: 12, late_min: 30 },
      products: company.lines.flatMap((line) => line.products),
    }),
  );

  call('GET /types', {}, () => ({ types: [], cards: {} }));

  call('GET /app-version', { open: true }, () => (company.release ? { android: company.release } : {}));
};
