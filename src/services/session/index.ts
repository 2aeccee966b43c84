export { AuthProvider, useAuth, useUser } from './AuthProvider';
export { SessionMoves } from './SessionMoves';
export type { SessionState } from './SessionState';
export { useIsMoving } from './store';
