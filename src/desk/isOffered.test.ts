import { isOffered } from './isOffered';

test('a delegate is led to nothing that is closed, or that would show the own work', () => {
  const pages = [
    '/admin',
    '/admin/rep/105',
    '/plan?rep=105&d=2026-05-02',
    '/calendar?d=2026-05-02&rep=105',
    '/map?rep=105',
    '/plan?d=2026-05-02',
    '/calendar',
    '/visits?rep=105',
    '/visit/7',
    '/administration',
  ];
  expect(pages.filter((page) => isOffered('rep', page))).toEqual(pages.slice(5));
  expect(pages.filter((page) => isOffered('manager', page))).toEqual(pages);
});
