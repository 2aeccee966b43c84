export { MonthGrid } from './MonthGrid';
export { WeekStrip } from './WeekStrip';
