import { expect, PASSWORD, test as withServer } from '../browser-tests/fixtures';
import { Phone } from './phone/Phone';

export { expect };

export const test = withServer.extend<{ phone: Phone }>({
  phone: async ({ server }, use) => {
    const phone = new Phone(server.address);
    await use(phone);
    phone.killApp();
    phone.throwAway();
    expect(phone.faults).toEqual([]);
  },
});

/** Puts a session on the phone, as if the user had signed in earlier, and opens the app. */
export async function openAs(phone: Phone, username: string, link?: string) {
  const answer = await fetch(`${phone.server}/api/v1/auth/login`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ username, password: PASSWORD, device: 'Phone' }),
  });
  const { token, user } = await answer.json();
  phone.secrets.set('kivos.user', JSON.stringify(user)).set('kivos.token', token);
  phone.startApp(link);
}
