export { SettingInput } from './SettingInput';
export { fieldName, valueText } from './settingText';
