export { EventSection } from './event';
export { StepsSection } from './StepsSection';
