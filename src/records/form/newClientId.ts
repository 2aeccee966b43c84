/** A name for a record that is new on the phone: however often it is sent, the server stores it once. */
export const newClientId = (): string =>
  `r${Date.now().toString(36)}${Math.random().toString(36).slice(2, 8)}`;
