export { beginsLatin } from './beginsLatin';
export { hasIcon, Icon, type IconName, type IconProps } from './Icon';
export { latin } from './latin';
export { persianOrder } from './persianOrder';
export { rtlInput } from './rtlInput';
export { T, type TProps, type Variant } from './T';
export { useSpoken, useSpokenAnswer } from './useSpoken';
