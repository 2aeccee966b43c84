import { AreaStack } from './AreaStack';
import { ADMIN_AREA } from './pages';

export { unstable_settings } from './AreaStack';

export const AdminLayout = () => <AreaStack pages={ADMIN_AREA} />;
