import { callOf, newFields, type SentFields } from './bridge';

test('a page gets what changed, and all of it after it was opened anew', () => {
  const sent: SentFields = new Map();
  const many = [{ name: '</script>' }];
  const news = (data: object, to = sent) => JSON.parse(newFields(data, to) ?? 'null');
  expect(news({ many, on: true, none: undefined })).toEqual({ data: { many, on: true, none: null } });
  expect(news({ many: [...many], on: false, none: null })).toEqual({ data: { on: false } });
  expect(news({ many, on: false })).toBeNull();
  expect(news({ many, on: false }, new Map())).toEqual({ data: { many, on: false } });
});

test('a page hears names that an old web view would take for the end of a line', () => {
  const said = { name: 'یک\u2028دو\u2029سه' };
  const call = callOf(JSON.stringify(said));
  expect(call).not.toMatch(/[\u2028\u2029]/);
  const hear = jest.fn();
  new Function('hear', call)(hear);
  expect(hear).toHaveBeenCalledWith(said);
});
