export { asSeen } from './asSeen';
export { changedFields, type FieldNames, isKeptSame, isSame, layOver } from './layOver';
export { OverNotice } from './OverNotice';
export { relisted } from './relisted';
export { useNewest } from './useNewest';
export { type Staying, type TellTyped, useStaying } from './useStaying';
export { useStayingRead } from './useStayingRead';
export { useTellTyped } from './useTellTyped';
export { type Typed, useTyped } from './useTyped';
