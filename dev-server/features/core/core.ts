import type { Meta } from '@/core/reads';
import { toolNames } from '../../company/ai/conversations';
import { kinds, specialties } from '../../company/customers/customers';
import { messageCategories, objectionCategories } from '../../company/customers/messages';
import type { Feature } from '../../ground/feature';

/** What every screen stands on: names, limits, record types, and the package on offer. */
export const core: Feature = ({ call, company }) => {
  call(
    'GET /meta',
    {},
    (): Meta => ({
      defs_version: company.definitions.version,
      lists: company.definitions.lists,
      labels: {
        specialty: specialties,
        kind: kinds,
        objection_cat: objectionCategories,
        message_cat: messageCategories,
        tools: toolNames,
        status: { planned: 'در برنامه', cancelled: 'لغوشده', withdrawn: 'پس‌گرفته‌شده' },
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
      products: [...company.lines.flatMap((line) => line.products), ...company.otherProducts],
    }),
  );

  call('GET /app-version', { open: true }, () => (company.release ? { android: company.release } : {}));
};
