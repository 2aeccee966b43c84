import { dropObjection, noteObjection, type Objections, writeObjection } from './objections';

const said = (...lines: string[]): Objections => ({
  objections: lines.join('\n'),
  objCats: { قیمت: 'price', کمبود: 'supply' },
  objProds: { قیمت: 'وکسترال' },
});

const typed = (s: Objections, at: number, text: string) =>
  [...text].reduce((now, _, end) => writeObjection(now, at, text.slice(0, end + 1)), s);

test('category and product follow the text that they were given to', () => {
  const s = typed(said('قیمت', 'کمبود'), 0, 'گران است');
  expect(s).toEqual({
    objections: 'گران است\nکمبود',
    objCats: { 'گران است': 'price', کمبود: 'supply' },
    objProds: { 'گران است': 'وکسترال' },
  });
  expect(writeObjection(s, 0, ' ').objCats).toEqual({ کمبود: 'supply' });
});

test('a line on its way through another one’s text leaves that as it is', () => {
  const s = typed(said('قیمت', ''), 1, 'قیمت بالا');
  expect(s).toEqual(said('قیمت', 'قیمت بالا'));
  // with a category of its own it neither gives that to the other nor takes the other's
  const passing = typed(said('قیمت', 'کمبود'), 1, 'قیمت بالا');
  expect(passing.objCats).toEqual({ قیمت: 'price' });
});

test('a line break makes a second objection, before or behind the first', () => {
  for (const text of ['قیمت\nبیمه', 'بیمه\nقیمت'])
    expect(writeObjection(said('قیمت', 'کمبود'), 0, text)).toEqual(said(...text.split('\n'), 'کمبود'));
});

test('equal lines share category and product until the last of them goes', () => {
  const one = dropObjection(said('قیمت', 'قیمت'), 0);
  expect(one).toEqual({ ...said('قیمت'), objCats: said().objCats });
  expect(dropObjection(one, 0)).toEqual({ objections: '', objCats: { کمبود: 'supply' }, objProds: {} });
});

test('a category that was taken away stays an answer of the rep', () => {
  const s = noteObjection(said(' قیمت '), 'objCats', ' قیمت ', 'price');
  expect(s.objCats.قیمت).toBe('');
  expect(noteObjection(s, 'objCats', 'قیمت', 'rival').objCats.قیمت).toBe('rival');
});
