import { createServer, type IncomingMessage, request, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { resolve } from 'node:path';
import serveFiles from '@fastify/static';
import fastify, { type FastifyInstance } from 'fastify';
import type { Company } from './company/company';
import { makeCompany } from './company/makeCompany';
import { bringIntoForce } from './company/periods/periods';
import { publish, retire } from './company/records/recordTypes';
import { scenarios } from './company/scenarios';
import { features } from './features';
import { Arrivals } from './ground/arrivals';
import { answerFailure, callsOf, Refusal } from './ground/calls';
import { Faults } from './ground/faults';
import type { Ground } from './ground/feature';
import { type Switches, switchRoutes } from './ground/switches';

export interface DevServer extends Switches {
  address: string;
  /** All that the server knows now: tests look at what arrived, and change it behind the app's back. */
  readonly company: Company;
  close(): Promise<void>;
}

interface Options {
  port?: number;
  /** Loopback, unless other devices should reach it. */
  host?: string;
  /** The folder of the app's browser build, or the address of its live reload. */
  app: string;
}

export async function startServer({ port = 0, host = '127.0.0.1', app }: Options): Promise<DevServer> {
  const live = app.startsWith('http') ? app : undefined;
  const faults = new Faults();
  let arrivals: Arrivals;
  let company: Company;
  let server: FastifyInstance;
  let tellsTime = true;

  const personOf = (username: string) => {
    const person = company.people.find((one) => one.username === username);
    if (!person) throw new Refusal(404, `nobody is called ${username}`);
    return person;
  };

  const switches: Switches = {
    fault: (added) => faults.add(added),
    clearFaults: () => faults.clear(),
    arrived: (path) => arrivals.of(path),
    revoke(username) {
      const { id } = personOf(username);
      company.devices = company.devices.filter((one) => one.personId !== id);
    },
    fieldWork(username, on) {
      personOf(username).fieldWork = on;
    },
    retireType: (code) => retire(company.definitions, code),
    publishType: (code) => publish(company.definitions, code),
    hideTime() {
      tellsTime = false;
    },
    async reset(scenario = 'usual') {
      faults.clear();
      tellsTime = true;
      arrivals = new Arrivals();
      company = makeCompany();
      scenarios[scenario](company);
      server = await build({ company, faults, arrivals, switches }, live ? 'public' : app);
    },
  };
  await switches.reset();

  const http = createServer((incoming, outgoing) => {
    outgoing.sendDate = tellsTime;
    if (live && !/^\/(api|test|videos)\b/.test(incoming.url ?? '')) passOn(live, incoming, outgoing);
    else server.routing(incoming, outgoing);
  });
  await new Promise<void>((done, failed) => {
    http.once('error', failed).listen(port, host, done);
  });
  return {
    ...switches,
    get company() {
      return company;
    },
    address: `http://${host}:${(http.address() as AddressInfo).port}`,
    async close() {
      http.closeAllConnections();
      await new Promise((done) => http.close(done));
    },
  };
}

function passOn(address: string, incoming: IncomingMessage, outgoing: ServerResponse) {
  const { method, url = '/', headers } = incoming;
  const onward = request(new URL(url, address), { method, headers }, (answer) => {
    outgoing.writeHead(answer.statusCode ?? 502, answer.headers);
    answer.pipe(outgoing);
  });
  onward.on('error', () => outgoing.destroy());
  incoming.pipe(onward);
}

interface Inside {
  company: Company;
  faults: Faults;
  arrivals: Arrivals;
  switches: Switches;
}

async function build({ company, faults, arrivals, switches }: Inside, app: string) {
  const server = fastify({ bodyLimit: 1_000_000 });
  server.setErrorHandler(answerFailure);
  server.addContentTypeParser('application/octet-stream', { parseAs: 'buffer' }, (_, body, done) =>
    done(null, body),
  );

  const undos: { message: string; takeBack: () => void }[] = [];
  let known = 0;
  const call = callsOf(server, company, () => {
    bringIntoForce(company);
    known = company.notifications.length;
  });
  const undoable: Ground['undoable'] = (message, takeBack) => {
    // nobody keeps the news of what was taken back
    const told = new Set(company.notifications.slice(0, company.notifications.length - known));
    return undos.push({
      message,
      takeBack() {
        takeBack();
        company.notifications = company.notifications.filter((one) => !told.has(one));
      },
    });
  };
  for (const feature of features) feature({ call, company, undoable });
  call('POST /undo/:n', {}, ({ params }) => {
    const undo = undos[Number(params.n) - 1];
    if (!undo) throw new Refusal(404, 'این تغییر دیگر بازگردانی نمی‌شود.');
    delete undos[Number(params.n) - 1];
    undo.takeBack();
    return { message: undo.message };
  });

  // once the body is there: a fault may be about one certain record
  server.addHook('preHandler', async (request, reply) => {
    if (!request.url.startsWith('/api/v1/')) return;
    reply.header('cache-control', 'no-store');
    arrivals.note(request, company);
    if (await faults.meet(request, reply)) return reply;
  });

  server.addHook('onSend', (request, reply, _, done) => {
    if (!faults.lose(request, reply)) done();
  });

  switchRoutes(server, switches);

  server.get('/videos', (_, reply) => reply.type('text/html; charset=utf-8').send(guide));
  await server.register(serveFiles, {
    root: resolve(app),
    cacheControl: false,
    setHeaders: (reply, path) =>
      // Files below _expo carry a hash of their content in their names.
      reply.setHeader('cache-control', path.includes('/_expo/') ? 'max-age=31536000, immutable' : 'no-cache'),
  });
  server.setNotFoundHandler((request, reply) => {
    if (request.url.startsWith('/api/') || request.method !== 'GET')
      return reply.status(404).send({ error: `نشانی ${request.url} پیدا نشد.` });
    // Every other address is a screen of the app.
    return reply.sendFile('index.html');
  });
  await server.ready();
  return server;
}

/** Stands where the company publishes its guide videos. */
const guide = `<!doctype html><html lang="fa" dir="rtl"><meta name="viewport" content="width=device-width">
<title>راهنمای ویدیویی زلوان</title><h1>راهنمای ویدیویی زلوان</h1>`;
