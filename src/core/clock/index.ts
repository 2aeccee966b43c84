export { type Clock, readClock, useClock, useToday } from './useClock';
