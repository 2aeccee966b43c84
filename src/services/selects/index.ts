export { NoRep } from './NoRep';
export { type RepChoice, RepSwitcher, type RepSwitcherProps } from './RepSwitcher';
export { TimeSelect, type TimeSelectProps } from './TimeSelect';
export { type ShownRep, type Team, useShownRep } from './useShownRep';
