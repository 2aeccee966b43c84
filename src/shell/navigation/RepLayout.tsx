import { AreaStack } from './AreaStack';
import { REP_AREA } from './pages';

export { unstable_settings } from './AreaStack';

export const RepLayout = () => <AreaStack pages={REP_AREA} />;
