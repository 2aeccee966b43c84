export { CoachingScreen } from './CoachingScreen';
