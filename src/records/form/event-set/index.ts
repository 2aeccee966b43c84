export { isAfter, normHM } from './clock';
export { SetFields, type SetFieldsProps } from './SetFields';
export {
  blankSet,
  type ServerSet,
  type SetBody,
  type SetInput,
  type SetMode,
  setBody,
  setError,
  setFrom,
} from './SetInput';
export { type SetUse, setHint } from './setHint';
export { TimesRow } from './TimesRow';
