export { countUnsent } from './countUnsent';
export { prepare } from './prepare';
export { useHeadStart } from './useHeadStart';
export { Workers } from './Workers';
