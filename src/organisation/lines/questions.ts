import { fa } from '@/core/format';
import type { ProductLine } from '../ProductLine';
import type { ManagerRecord } from './LinesData';

/** What `useConfirm` takes. */
type Question = [title: string, message: string, yes: string, kind: 'danger' | 'primary'];

/** Before a line, a manager or a manager's field work is switched on or off. */
export const lineQuestion = ({ name, active }: ProductLine): Question =>
  active
    ? [
        'غیرفعال کردن لاین',
        `لاین «${name}» از فهرست‌ها کنار می‌رود و مدیرانش مدرپ‌های آن را از راه این لاین نمی‌بینند. سابقه می‌ماند.`,
        'غیرفعال شود',
        'danger',
      ]
    : ['فعال کردن لاین', `لاین «${name}» دوباره در فهرست‌ها می‌آید.`, 'فعال شود', 'primary'];

export function managerQuestion({ name, active, direct }: ManagerRecord): Question {
  if (!active) return ['فعال کردن مدیر', `${name} دوباره می‌تواند وارد شود.`, 'فعال شود', 'primary'];
  const left = direct
    ? ` ${fa(direct)} مدرپ مستقیم او مدیر مستقیم دیگری ندارند؛ آنها را به مدیر دیگری بسپارید.`
    : '';
  return [
    'غیرفعال کردن مدیر',
    `${name} از همه دستگاه‌ها خارج می‌شود و دیگر نمی‌تواند وارد شود.${left}`,
    'غیرفعال شود',
    'danger',
  ];
}

export const fieldWorkQuestion = ({ name, field_work }: ManagerRecord): Question =>
  field_work
    ? [
        'خاموش کردن کار میدانی',
        `حالت مدرپ برای ${name} بسته می‌شود؛ ویزیت‌ها و سوابقی که ثبت کرده است می‌مانند.`,
        'خاموش شود',
        'danger',
      ]
    : [
        'روشن کردن کار میدانی',
        `${name} در برنامه به «حالت مدرپ» هم می‌رود و مانند یک مدرپ لاین خود برنامه، ویزیت، رویداد و درخواست ثبت می‌کند؛ کار‌های او به صف تأیید خودش می‌رسد. اهداف، لاین و پزشکان او در پرونده مدرپ او تعیین می‌شود.`,
        'روشن شود',
        'primary',
      ];
