/** The widest that the content of a screen gets. */
export const MAX_WIDTH = 1100;

/** The side navigation of the desk layout. */
export const SIDE_W = 248;
