export { AuthProvider, useAuth, useUser } from './AuthProvider';
export { isShortPassword, LENGTH_RULE } from './passwordRule';
export { SessionMoves } from './SessionMoves';
export type { SessionState } from './SessionState';
export { current, useIsMoving } from './store';
