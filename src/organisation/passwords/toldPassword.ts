/** A message of the server, and the password that it ends with. */
export interface ToldPassword {
  message: string;
  password: string;
}

/** The server tells a password that it made in the message of its answer, and nowhere else. */
export function toldPassword(message: string | null | undefined): ToldPassword | undefined {
  const words = /رمز[ \u200c]+(عبور|تازه)\u200c*:/.exec(message ?? '');
  if (!message || !words) return undefined;
  const end = words.index + words[0].length;
  return { message: message.slice(0, end), password: message.slice(end).trim() };
}
