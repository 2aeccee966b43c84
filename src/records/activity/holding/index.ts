export { HeldCard } from './HeldCard';
