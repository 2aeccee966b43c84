export { type Clock, readClock, useClock, useTimeDrawn, useToday } from './useClock';
