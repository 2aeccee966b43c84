export { hasIcon, Icon, type IconName, type IconProps } from './Icon';
export { rtlInput } from './rtlInput';
export { T, type TProps, type Variant } from './T';
