import { openServer } from '../dev-server/main';
import { built } from './build';

void openServer(built.web);
