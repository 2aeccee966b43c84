export { LineSelect } from './LineSelect';
export { useAsked } from './useAsked';
