export { usePageInFront } from './usePageInFront';
