export { MonthPlanCard } from './MonthPlanCard';
export { PeriodCard } from './PeriodCard';
