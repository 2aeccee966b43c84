export { DoctorProgress, DoctorTitle, FilteredList, useChosen, useDoctorFilter } from './doctors';
export { PeriodScreen } from './page';
export { type SentPeriodSelection, wholeSelection } from './wholeSelection';
