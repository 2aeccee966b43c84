import { makeLines, makePeople, PASSWORD } from './company/people/people';
import { type DevServer, startServer } from './server';

const port = Number(process.env.PORT ?? 4100);

/** The server as people use it: at a fixed port. HOST=0.0.0.0 opens it to phones in the same network. */
export async function openServer(app: string): Promise<DevServer> {
  // The company lives by Tehran's clock, wherever this runs.
  process.env.TZ = 'Asia/Tehran';
  try {
    return await startServer({ port, host: process.env.HOST, app });
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
    console.error(
      `Port ${port} is taken. End what runs there, or choose another one, such as PORT=${port + 1}`,
    );
    process.exit(1);
  }
}

const about: Record<string, string> = {
  rep: 'a medical rep',
  manager: 'a manager',
  field: 'a manager who also does field work',
  admin: 'an admin of the planning unit',
};

export function greet(address: string) {
  const others = makePeople(makeLines())
    .map((person) => person.username)
    .filter((name) => !about[name]);
  const names = Object.entries(about).map(([name, what]) => `    ${name.padEnd(10)}${what}`);
  console.log(`
  The app is at ${address}

  Sign in with the password ${PASSWORD} as
${names.join('\n')}
  or as one of the others: ${others.join(', ')}.

  Ctrl+C ends it.
`);
}
