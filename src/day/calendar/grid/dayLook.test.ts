import { dayLook } from './dayLook';

const TODAY = '2026-10-07'; // 15 Mehr

test.each([
  ['2026-10-07', { planned: 3, done: 1 }, undefined, '۴ برنامه', '۱۵ · ۴ برنامه'],
  ['2026-10-06', { planned: 0, done: 1, missed: 2, visits: 2 }, undefined, '۲ ویزیت', '۱۴ · ۲ ویزیت'],
  ['2026-10-06', { missed: 2 }, undefined, '', '۱۴'],
  ['2026-10-08', { joined: 1 }, undefined, '۱ همراهی', '۱۶ · ۱ همراهی'],
  ['2026-10-08', { planned: 2, joined: 1 }, 'عید', '۲ برنامه', '۱۶ · تعطیل: عید · ۲ برنامه | ۱ همراهی'],
  ['2026-10-08', { leave: true, planned: 1 }, undefined, 'مرخصی', '۱۶ · مرخصی'],
  ['2026-10-08', null, 'عید', 'تعطیل', '۱۶ · تعطیل: عید'],
  ['2026-10-08', undefined, undefined, '', '۱۶'],
])('%s with %j, holiday %s', (day, stats, holiday, caption, spoken) => {
  expect(dayLook(day, stats, holiday, TODAY)).toMatchObject({ caption, spoken });
});
