import { clamp } from './values';

/** From this width of its own a row chart lays each row out on one line. */
export const ROWS_WIDE = 480;

/** The width of the label column of a row chart so wide. */
export const rowLabelW = (width: number) => Math.round(clamp(0.26 * width, 120, 200));
