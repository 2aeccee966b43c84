export { TeamCalendarScreen } from './TeamCalendarScreen';
