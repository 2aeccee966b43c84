import { exampleCatalogue as catalogue, exampleSpec } from '../spec/example.fixture';
import { type DraftState, followType, openDraft } from './draftState';
import { footerState } from './footerState';

const stored = exampleSpec();
const theirs = exampleSpec({ name: 'از همکار' });
const one = (rev: string, draft = stored) => ({ can_edit: true, rev, draft, spec: stored });

const opened = openDraft(one('r1'), catalogue) as DraftState;
const mine: DraftState = { ...opened, spec: exampleSpec({ name: 'از من' }) };
const now = { catalogue, sent: undefined, isHeld: false };

test('a refresh moves the revision on only when nobody else has changed the type', () => {
  expect(followType(mine, one('r1', theirs), now)).toBe(mine);
  // a target was stored, or the connection came back
  expect(followType(mine, one('r2'), now)).toEqual({ ...mine, rev: 'r2' });
  // somebody else's work: the next save is refused, and that is right
  expect(followType(mine, one('r2', theirs), now)).toBe(mine);
});

test('an unchanged draft begins anew from what somebody else saved, unless a sheet works on it', () => {
  expect(followType(opened, one('r2', theirs), now)).toMatchObject({ rev: 'r2', spec: { name: 'از همکار' } });
  expect(followType(opened, one('r2', theirs), { ...now, isHeld: true })).toBe(opened);
});

test('what a lost answer had saved is no longer unsaved, and later changes still are', () => {
  const sent = openDraft(one('r2', mine.spec), catalogue)?.base;
  const later = { ...mine, spec: exampleSpec({ name: 'از من', description: 'بعد' }) };
  const next = followType(later, one('r2', mine.spec), { ...now, sent });
  expect(next).toMatchObject({ rev: 'r2', loaded: { name: 'از من' }, spec: { description: 'بعد' } });
});

test('who reads sees what is in use, who edits the saved draft', () => {
  const type = one('r1', theirs);
  expect(openDraft(type, catalogue)?.spec.name).toBe('از همکار');
  expect(openDraft({ ...type, can_edit: false }, catalogue)?.spec.name).toBe('همایش');
  expect(openDraft({ ...type, draft: null, spec: null }, catalogue)).toBeUndefined();
});

test('the footer tells the first of several findings, and counts the others', () => {
  const findings = ['یک', 'دو', 'سه'].map((text) => ({ text }));
  const work = { type: { version: 1 }, error: undefined, isChanged: true, findings, hasDraft: false };
  expect(footerState(work).text).toBe('یک (و ۲ مورد دیگر)');
  expect(footerState({ ...work, isChanged: false }).title).toBe('بدون تغییر');
});
