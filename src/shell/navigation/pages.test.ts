import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { ADMIN_AREA, REP_AREA, REP_ONLY, SHARED } from './pages';

const routes = readdirSync(join(__dirname, '../../routes'), { recursive: true, encoding: 'utf8' })
  .filter((file) => file.endsWith('.tsx'))
  .map((file) => file.replace('.tsx', ''));
const under = (folder: string) =>
  routes.filter((route) => route.startsWith(folder)).map((route) => route.slice(folder.length));

// A route that its stack doesn't declare is open to everyone, signed in or not.
test('every route is declared in its stack', () => {
  const bare = ['_layout', 'index', 'login', '+not-found'];
  const root = routes.filter((route) => !/^(rep|admin)\//.test(route) && !bare.includes(route));
  expect(root.sort()).toEqual(Object.keys({ ...REP_ONLY, ...SHARED }).sort());

  const pages = (folder: string) =>
    under(folder).filter((route) => route !== '_layout' && !route.startsWith('(tabs)/'));
  expect(pages('rep/').sort()).toEqual(Object.keys(REP_AREA).sort());
  expect(pages('admin/').sort()).toEqual(Object.keys(ADMIN_AREA).sort());
});
