export { CURRENCY, rialOf, tomanOf } from './amounts';
export {
  addDays,
  daysBetween,
  dayText,
  isoDay,
  isoToDate,
  localStamp,
  localStampSeconds,
  partsOf,
  satIndex,
} from './days';
export { en, fa, ltr, money, num, pct, persian, ratio, shownValue } from './digits';
export {
  ago,
  chartDay,
  comparePersian,
  GRADE_ORDER,
  hm,
  minutes,
  rankStr,
  reactionText,
  when,
} from './display';
export { g2j, JMONTHS, j2g, jdate, jmonthDays, WEEK_FA, WEEK_SHORT } from './jalali';
export { round2 } from './round2';
export { isFriday, isWorkday, WORKDAYS, weekStart } from './week';
