/** Hands a file on to another app, under that name. Rejects when the phone can't. */
export type ShareFile = (uri: string, name: string, type?: string) => Promise<void>;
