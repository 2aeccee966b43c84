import { CTX_KEYS, FILTER_KEYS } from '../context/keys';
import { drillParams, pageCtx } from '../context/params';
import { drillQuery } from '../drill/drillQuery';
import { viewQuery } from './shownView';

let seed = 29;
const random = () => {
  seed = (seed * 48_271) % 2_147_483_647;
  return seed / 2_147_483_647;
};
const some = <Item>(items: readonly Item[], chance: number) => items.filter(() => random() < chance);
const pick = <Item>(...items: Item[]) => items[Math.floor(random() * items.length)] as Item;

/** An address with any of the keys, a period of any kind, and what has nothing to do with the context. */
function anyAddress() {
  const keys = some(CTX_KEYS, 0.5).map((key) => [key, `${key}-1`]);
  const period = pick(undefined, 'custom', 'month');
  return { ...Object.fromEntries(keys), period, mock: pick('0', undefined), view: 'x' };
}

test('records are asked for with the context of the figures, less what the view takes no notice of', () => {
  for (let nth = 0; nth < 500; nth++) {
    const p = anyAddress();
    const id = pick('team', 'rep', 'company');
    const filters = pick(undefined, null, some(FILTER_KEYS, 0.6));
    const shown = { context: { rep: { id: 7 } } } as never;
    const extras = pick({}, { bucket: 0 }, { product: 'X', top: null, category: '' });

    const { mock, ...asked } = viewQuery(p, id);
    const kept = Object.entries(asked).filter(
      ([key]) =>
        !FILTER_KEYS.includes(key as never) ||
        (id === 'rep' && key === 'rep') ||
        !filters ||
        filters.includes(key as never),
    );
    const tapped = {
      ...('bucket' in extras && { bucket: '0' }),
      ...('product' in extras && { product: 'X' }),
    };
    expect(
      drillQuery(drillParams(pageCtx(p, { id, filters }, shown), { metric: 'm', ...extras }, 'title', id)),
    ).toEqual({
      // the server has chosen the rep where the address names none
      ...(id === 'rep' && { rep: '7' }),
      ...Object.fromEntries(kept),
      ...tapped,
      metric: 'm',
      view: id,
    });
  }
});

test('days belong to a custom period alone', () => {
  const days = { from: '2026-01-01', to: '2026-02-01' };
  expect(viewQuery({ ...days, period: 'month' }, 'team')).toEqual({ period: 'month' });
  expect(viewQuery(days, 'team')).toEqual({});
  expect(viewQuery({ ...days, period: 'custom' }, 'team')).toEqual({ ...days, period: 'custom' });
});
