import { afterSave, type RulesDraft, withAnswer } from './draft';
import { countRules, firstTooLong, keptRules, toText } from './rulesText';

const PIECES = ['قاعده', '', '   ', ' با فاصله ', 'الف'.repeat(120), '\t', 'Rule 7'];

test('after a save the field shows what the server keeps, whenever its answer comes', () => {
  for (let seed = 1; seed < 400; seed++) {
    const count = (seed * 7) % 40;
    const typed = Array.from({ length: count }, (_, at) => PIECES[(seed * (at + 3)) % PIECES.length]).join(
      '\n',
    );
    // a server that cleans in its own way
    const stored = toText([...new Set(keptRules(typed))]);
    const draft: RulesDraft = { text: typed, base: 'پیش از این', at: 10 };
    const answer = { text: stored, at: 30 };
    const kept = { text: toText(keptRules(typed)), at: 20 };

    const before = withAnswer(afterSave(withAnswer(draft, answer), typed, kept), answer);
    const after = withAnswer(afterSave(draft, typed, kept), answer);
    expect([before.text, after.text]).toEqual([stored, stored]);
    // the refresh failed: an answer from before the save says nothing
    expect(withAnswer(afterSave(draft, typed, kept), { text: 'پیش از این', at: 15 }).text).toBe(kept.text);
  }
});

test('what was typed stays: while a save runs, and when others have changed the rules', () => {
  const typed = { text: 'نو', base: 'کهنه', at: 10 };
  expect(withAnswer(typed, { text: 'از همکار', at: 20 })).toBe(typed);
  expect(afterSave(typed, 'فرستاده', { text: 'فرستاده', at: 20 })).toEqual({
    text: 'نو',
    base: 'فرستاده',
    at: 20,
  });
  const both = { text: 'از همکار\nفرستاده', at: 20 };
  expect(afterSave({ ...typed, text: 'فرستاده\nنو' }, 'فرستاده', both).text).toBe('از همکار\nفرستاده\nنو');
  expect(withAnswer({ ...typed, text: 'کهنه' }, { text: 'از همکار', at: 20 }).text).toBe('از همکار');
});

test('rules whose answer was lost are saved once the server has them', () => {
  const sent = { text: ' یک \n\nدو', base: 'کهنه', at: 10 };
  expect(withAnswer(sent, { text: 'یک\nدو', at: 20 })).toEqual({ text: 'یک\nدو', base: 'یک\nدو', at: 20 });
});

test('blank lines are no rules, and one that is too long is named', () => {
  const text = `یک\n\n  \n${'ب'.repeat(301)}\nسه`;
  expect([countRules(text), firstTooLong(text), firstTooLong('یک')]).toEqual([3, 2, 0]);
  expect(countRules(Array(30).fill('قاعده').join('\n\n'))).toBe(30);
});
