import { act, screen } from '@testing-library/react-native';
import { type Href, router, Stack, useLocalSearchParams } from 'expo-router';
import { Tabs } from 'expo-router/js-tabs';
import { renderRouter } from 'expo-router/testing-library';
import { useEffect, useState } from 'react';
import { Text } from 'react-native';
import { openPage } from './openPage';
import { replacePage } from './replacePage';
import { beginAt } from './router';

let mounted = 0;

function Form() {
  const { customer } = useLocalSearchParams<{ customer?: string }>();
  const [number] = useState(() => ++mounted);
  return <Text>{`form ${number} for ${customer ?? 'nobody'}`}</Text>;
}

const Page = () => <Text>page</Text>;

const area = { anchor: '(tabs)' };

let app: ReturnType<typeof renderRouter>;

beforeEach(() => {
  mounted = 0;
  app = renderRouter(
    {
      _layout: () => <Stack />,
      'rep/_layout': { unstable_settings: area, default: () => <Stack /> },
      'rep/(tabs)/_layout': () => <Tabs />,
      'rep/(tabs)/index': Page,
      'rep/(tabs)/new': Form,
      'rep/drafts': Page,
      'visit/[id]': Page,
    },
    { initialUrl: '/rep/new' },
  );
});

const open = (...hrefs: Href[]) =>
  act(() => {
    for (const href of hrefs) openPage(href);
  });

/** The pages on top of each other, of the whole app. */
const pages = () => app.getRouterState()?.routes[0]?.state?.routes.map(({ name }) => name);

test('a double tap opens one page', () => {
  open('/visit/1', '/visit/1');
  open('/visit/1');
  expect(pages()).toEqual(['rep', 'visit/[id]']);
  open('/visit/2', '/visit/3');
  expect(app.getPathname()).toBe('/visit/2');
  expect(pages()).toEqual(['rep', 'visit/[id]', 'visit/[id]']);
});

test.each<[string, Href[]]>([
  ['a page over the area', ['/visit/1']],
  ['a page of the area', ['/rep/drafts']],
  ['a page of the area over another page', ['/visit/1', '/rep/drafts']],
  ['another tab', ['/rep']],
])('from %s back to a tab, which stands as it was, with the new parameters', (_, way) => {
  for (const href of way) open(href);
  open('/rep/new?customer=doctor%3A7');
  screen.getByText('form 1 for doctor:7');
  expect(app.getPathname()).toBe('/rep/new');
  expect(pages()).toEqual(['rep']);
  open({ pathname: '/rep/new', params: { customer: 'doctor:8' } });
  screen.getByText('form 1 for doctor:8');
});

test('a page that takes the place of another gets its own parameters alone, and the tabs of its area beneath', () => {
  act(() => replacePage('/visit/1?eval=1'));
  expect(app.getSearchParams()).toEqual({ id: '1', eval: '1' });
  act(() => replacePage('/rep/drafts'));
  expect(app.getPathname()).toBe('/rep/drafts');
  act(() => router.back());
  expect(app.getPathname()).toBe('/rep');
});

const Start = jest.fn(() => null);

/** As the app's: the session is read from the phone before its pages are drawn. */
function LateLayout() {
  const [isReady, setReady] = useState(false);
  useEffect(() => {
    void Promise.resolve().then(() => {
      beginAt('rep');
      setReady(true);
    });
  }, []);
  return isReady ? <Stack /> : null;
}

test.each([
  ['/', '/rep'],
  ['/visit/1', '/visit/1'],
])(
  'an app that is opened at %s begins with %s, and never draws the start page',
  async (initialUrl, first) => {
    app = renderRouter({ _layout: LateLayout, index: Start, rep: Page, 'visit/[id]': Page }, { initialUrl });
    await screen.findByText('page');
    expect(app.getPathname()).toBe(first);
    expect(Start).not.toHaveBeenCalled();
  },
);
