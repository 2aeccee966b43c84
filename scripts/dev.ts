/** Live reload of the app and of the development server; with "gallery", of the UI kit's gallery alone. */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { createServer } from 'node:net';
import { greet } from '../dev-server/main';

const gallery = process.argv[2] === 'gallery';
const port = gallery ? 8082 : 8081;

function run(args: string[], settings = {}) {
  const env = { ...process.env, EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1', ...settings };
  const running = spawn(process.execPath, args, { stdio: 'inherit', env });
  running.on('exit', (code) => process.exit(code ?? 1));
  process.on('exit', () => running.kill());
}

function start() {
  const expo = ['node_modules/expo/bin/cli', 'start', '--port', String(port)];
  if (gallery) {
    run(expo, { APP_ROUTES: './gallery/routes' });
    console.log(`\n  The gallery is at http://localhost:${port}\n`);
  } else {
    run(['node_modules/tsx/dist/cli.mjs', 'watch', '--clear-screen=false', 'scripts/serve.ts']);
    run(expo);
    greet(`http://localhost:${port}`);
  }
}

process.on('SIGTERM', () => process.exit());

async function demandFree(wanted: number) {
  const probe = createServer().listen(wanted);
  await once(probe, 'listening').catch(() => {
    console.error(`Port ${wanted} is taken: end what runs there first.`);
    process.exit(1);
  });
  probe.close();
  await once(probe, 'close');
}

Promise.all((gallery ? [port] : [port, Number(process.env.PORT ?? 4100)]).map(demandFree)).then(start);
