/*
 * Registers the calls of each feature in this folder by handing every one of them the same ground,
 * and with it the same company.
 */
import type { Feature } from '../../ground/feature';
import { broadcast } from './broadcast';
import { line } from './line';
import { lines } from './lines';
import { managers } from './managers';
import { products } from './products';
import { rep } from './rep';
import { reps } from './reps';
import { settings } from './settings';

/** Managers, reps, product lines. */
export const organisation: Feature = (ground) => {
  for (const answer of [reps, rep, lines, line, managers, products, broadcast, settings]) answer(ground);
};
