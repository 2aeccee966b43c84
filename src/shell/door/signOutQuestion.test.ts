import { signOutQuestion } from './signOutQuestion';

test('signing out warns of work that has not been sent', () => {
  expect(signOutQuestion(0)).toBe('از حساب این دستگاه خارج می‌شوید.');
  expect(signOutQuestion(3)).toMatch(/^۳ مورد ثبت‌شده هنوز به سرور نرسیده است\./);
});
