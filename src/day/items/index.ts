export { JoinedItem } from './JoinedItem';
export { Line } from './Line';
export { isVisit } from './offers';
export { PlanItem, type PlanItemProps } from './PlanItem';
export { useLineColor } from './useLineColor';
export { useRecordLink } from './useRecordLink';
export { visitTypeOf, visitTypeParam } from './visitTypeParam';
