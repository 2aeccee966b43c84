/** Hands an address to the app that takes it: the browser, the dialler, a map app. Rejects when none does. */
export type OpenAddress = (address: string) => Promise<void>;

/** Opens a page of the phone's settings. Rejects when it can't be opened. */
export type OpenSettings = () => Promise<void>;
