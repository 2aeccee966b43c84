import { z } from 'zod';
import { en, localStampSeconds } from '@/core/format';
import type { GuideVideos } from '@/shell/more/GuideVideos';
import type { MarkRead, Notifications } from '@/shell/notifications/types';
import type { Changed, Profile } from '@/shell/profile/types';
import { capacityOf } from '../../company/people/people';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';

const markRead = z.strictObject({
  ids: z.array(z.number()).min(1).nullable(),
}) satisfies z.ZodType<MarkRead>;

/** Profile, notifications and the guide videos. */
export const shell: Feature = ({ call, company }) => {
  call(
    'GET /profile',
    {},
    ({ person }): Profile => ({
      user: {
        name: person.name,
        username: person.username,
        role: person.role,
        area: person.area,
        phone: person.phone,
        ...(person.role === 'rep' && { ...person.targets, t_visits: capacityOf(company, person) }),
      },
    }),
  );

  call('PUT /account/phone', { body: z.strictObject({ phone: z.string() }) }, ({ person, body }): Changed => {
    const phone = en(body.phone).trim();
    if (phone && !/^09\d{9}$/.test(phone))
      throw new Refusal(422, 'شماره همراه یازده رقم دارد و با ۰۹ شروع می‌شود.', {
        code: 'field',
        field: 'phone',
      });
    person.phone = phone || null;
    return { message: 'شماره همراه ذخیره شد.' };
  });

  call('GET /notifications', {}, ({ person }): Notifications => {
    const rows = company.notifications
      .filter((one) => one.personId === person.id)
      .map(({ personId, ...row }) => row);
    return { rows, unread: rows.filter((row) => !row.read_at).length };
  });

  call('POST /notifications/read', { body: markRead }, ({ person, body }) => {
    for (const one of company.notifications)
      if (one.personId === person.id && !one.read_at && (!body.ids || body.ids.includes(one.id)))
        one.read_at = localStampSeconds(Date.now());
  });

  call('GET /videos/link', {}, () => ({ count: company.guideVideos, url: '/videos' }) satisfies GuideVideos);
};
