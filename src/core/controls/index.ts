export { Button, type ButtonKind, type ButtonProps } from './Button';
export { Chip, type ChipProps } from './Chip';
export { Chips } from './Chips';
export type { SelectOption } from './choices';
export { Field, type FieldProps } from './Field';
export { type Segment, Segmented, type SegmentedProps } from './Segmented';
export { Select, type SelectProps } from './Select';
export { Toggle, type ToggleProps } from './Toggle';
export { useOneAtATime } from './useOneAtATime';
