export { PinPicker, type PinPickerProps } from './PinPicker';
