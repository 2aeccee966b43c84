const { request } = require('node:http');
const { relative } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// A module runs when it is first used, not when the app starts.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

// The router offers buttons and tabs of the phone's own that nobody here draws, with an icon font of a megabyte.
const UNUSED = /^(@expo\/ui|expo-symbols)(\/|$)/;
config.resolver.resolveRequest = (context, name, platform) =>
  UNUSED.test(name) ? { type: 'empty' } : context.resolveRequest(context, name, platform);

// Modules are numbered unless the build is to keep their names: see `scripts/build.ts`.
if (process.env.APP_MODULE_NAMES)
  config.serializer.createModuleIdFactory = () => (path) => relative(__dirname, path);

// With live reload the app comes from here and its data from the development server, under one address.
config.server.enhanceMiddleware = (metro) => (incoming, outgoing, next) => {
  if (!incoming.url.startsWith('/api/')) return metro(incoming, outgoing, next);
  const { method, url, headers } = incoming;
  const onward = request({ port: process.env.PORT ?? 4100, method, path: url, headers }, (answer) => {
    outgoing.writeHead(answer.statusCode, answer.headers);
    answer.pipe(outgoing);
  });
  onward.on('error', () => outgoing.destroy());
  incoming.pipe(onward);
};

module.exports = config;
