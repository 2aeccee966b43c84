export { prepare } from './prepare';
export { useUnsent } from './useUnsent';
export { Workers } from './Workers';
