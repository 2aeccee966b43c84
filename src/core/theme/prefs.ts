import { secureStore } from '@/platform/secure-store';

const item = (name: string) => `kivos.${name}`;

/** A preference belongs to the phone, not to the account. Nothing here ever fails. */
export async function readPref(name: string): Promise<string | null> {
  try {
    return await secureStore.getItemAsync(item(name));
  } catch {
    return null;
  }
}

export async function writePref(name: string, value: string): Promise<void> {
  try {
    await secureStore.setItemAsync(item(name), value);
  } catch {
    // the choice then lasts until the app closes
  }
}
