export { type Companion, type Companions, useCompanions } from './useCompanions';
