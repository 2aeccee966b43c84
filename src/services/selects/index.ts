export { FilterFrame } from './FilterFrame';
export { FilterSelect } from './FilterSelect';
export { NoRep } from './NoRep';
export { peopleOptions, type RepChoice, textOptions } from './options';
export { RepSwitcher, type RepSwitcherProps } from './RepSwitcher';
export { TimeSelect, type TimeSelectProps } from './TimeSelect';
export { type ShownRep, type Team, useShownRep } from './useShownRep';
