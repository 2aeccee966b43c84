export { cancel, permitted, schedule } from './notifications';
export { Reminders } from './Reminders';
export { RemindersCard } from './RemindersCard';
