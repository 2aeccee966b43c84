export { CountingSection } from './CountingSection';
