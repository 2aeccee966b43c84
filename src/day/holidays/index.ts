export { HolidaysScreen } from './HolidaysScreen';
