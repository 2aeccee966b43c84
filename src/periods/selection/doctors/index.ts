export { DoctorProgress } from './DoctorProgress';
export { DoctorTitle } from './DoctorTitle';
export { FilteredList } from './FilteredList';
export { useChosen } from './useChosen';
export { useDoctorFilter } from './useDoctorFilter';
