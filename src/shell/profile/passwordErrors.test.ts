import { canSend, passwordErrors } from './passwordErrors';

const SHORT = 'دست‌کم ۶ نویسه';
const OTHER = 'با رمز تازه یکی نیست';

test.each([
  ['', '', '', false, {}],
  ['old', '  12345  ', '  12345  ', false, { new: SHORT }],
  ['old', '      ', '      ', false, { new: SHORT }],
  ['old', ' 123456', '123456  ', true, {}],
  ['old', '123456', '123457', false, { again: OTHER }],
  ['old', '123456', '', false, {}],
  ['', '123456', '123456', false, {}],
])('old %j, new %j, again %j', (old, password, again, ready, errors) => {
  const typed = { old, new: password, again };
  expect(canSend(typed)).toBe(ready);
  expect(passwordErrors(typed)).toEqual(errors);
});
