import { addressesFor } from '../browser-tests/addresses';
import { expect, openAs, test } from './fixtures';

const TABS = 'بیشتر';

for (const who of ['rep', 'rep2', 'manager', 'admin'] as const)
  test(`a link opens every page for ${who}, and Android's back button leaves it`, async ({
    phone,
    server,
  }) => {
    await openAs(phone, who);
    await phone.see(TABS);
    const seen = new Set<string>();
    const lost: string[] = [];
    const addresses = addressesFor(who, server.company);
    for (const address of addresses) {
      phone.openLink(`zelvan://${address}`);
      await phone.rest();
      seen.add(phone.read());
      for (const fault of phone.faults.splice(0)) lost.push(`${address}: ${fault}`);
      // a page may have its list beneath
      for (let presses = 0; presses < 2 && !phone.shows(TABS); presses += 1) {
        phone.pressBack();
        await phone.rest();
      }
      if (!phone.shows(TABS)) lost.push(`${address} can't be left`);
    }
    // there is one home: going there again opens no second one, and one press leaves the app
    phone.openLink('zelvan:///');
    await phone.rest();
    phone.pressBack();
    if (!phone.app.isAway) lost.push('there is something beneath the home');
    expect(lost).toEqual([]);
    // they were really opened
    expect(seen.size).toBeGreaterThan(addresses.length / 2);
  });
