export { countUnsent } from './countUnsent';
export { prepare } from './prepare';
export { Workers } from './Workers';
