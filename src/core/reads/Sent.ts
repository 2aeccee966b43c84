/**
 * An answer as the server sends it: these parts may be missing, or null. A function named `whole…` makes up for that, and
 * gives the answer as the screens know it.
 */
export type Sent<Answer, Parts extends keyof Answer> = Omit<Answer, Parts> & {
  [Part in Parts]?: Answer[Part] | null;
};
