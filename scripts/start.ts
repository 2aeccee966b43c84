import { greet, openServer } from '../dev-server/main';
import { build, built } from './build';

async function start() {
  // First, so that a taken port shows at once and not after the build.
  const server = await openServer(built.web);
  await build('web');
  greet(server.address);
}

start().catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
