import { adminMenu } from './adminMenu';
import type { NavGroup } from './NavItem';
import { repMenu } from './repMenu';

const linesIn = (menu: NavGroup[]) => {
  const hrefs = menu.flatMap(({ items }) => items).map(({ href }) => String(href));
  const from = hrefs.indexOf('/admin/products') + 1;
  return hrefs.slice(from, hrefs.indexOf('/admin/types'));
};

test('between products and types, a manager finds his lines and an admin what holds for all lines', () => {
  const lines = [
    { id: 7, name: 'Derma' },
    { id: 3, name: 'Cardio' },
  ];
  expect(linesIn(adminMenu('manager', { lines }))).toEqual(['/admin/line/7', '/admin/line/3']);
  expect(linesIn(adminMenu('manager'))).toEqual([]);
  expect(linesIn(adminMenu('manager', { lines: null }))).toEqual([]);
  expect(linesIn(adminMenu('admin', { lines }))).toEqual(['/admin/auto-rules', '/admin/lines']);
});

test('whoever has been handed oversight work finds it first, even when nothing waits', () => {
  expect(repMenu({ approvals: 0 })[0]?.title).toBe('نظارت');
  expect(repMenu({})[0]?.title).toBe('برنامه‌ریزی');
  expect(repMenu()).toEqual(repMenu({}));
  expect(repMenu(null)).toEqual(repMenu({}));
});
