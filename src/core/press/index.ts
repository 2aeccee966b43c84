export { OutOfReach, OwnWindow } from './OwnWindow';
export { Press, type PressProps } from './Press';
export { Steady, SteadyCards } from './Steady';
export { OverPages, usePress } from './usePress';
