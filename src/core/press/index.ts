export { Press, type PressProps } from './Press';
export { OverPages, usePress } from './usePress';
