export { fixAccess, locationAccess } from './access';
export { GEO_MESSAGE, LocationError, type LocationProblem } from './LocationError';
export { getCheckinProof, lastKnownProof, nowByFixes, watchCheckin } from './position';
export { betterFix, distanceM, LEARN_MAX_ACC_M, type LocationProof, TRUST_FA } from './proof';
