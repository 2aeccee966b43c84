export { dateKeyboard } from './dateKeyboard';
export { JalaliDateField, type JalaliDateFieldProps } from './JalaliDateField';
export { JalaliField, type JalaliFieldProps } from './JalaliField';
export { parseJalali } from './parseJalali';
