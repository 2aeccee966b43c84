export { ContextBar } from './ContextBar';
