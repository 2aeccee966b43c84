import { randomUUID } from 'node:crypto';
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import type { Engine } from './Engine';
import { expoClasses } from './expoClasses';
import { facilities } from './facilities';

/** A module of Expo, as its Kotlin source defines it: the app misses here what Android lacks. */
interface Definition {
  name: string;
  functions: string[];
  asyncFunctions: string[];
}

function definitionIn(file: string): Definition {
  const source = readFileSync(file, 'utf8');
  const named = (kind: string) =>
    [...source.matchAll(new RegExp(`\\b${kind}(?:<[^(]*>)?\\(\\s*"(\\w+)"`, 'g'))].map(
      ([, name = '']) => name,
    );
  const [, name = ''] = /\bName\("?(\w+)/.exec(source) ?? [];
  return {
    name: new RegExp(`const val ${name} = "(\\w+)"`).exec(source)?.[1] ?? name,
    functions: named('Function'),
    asyncFunctions: named('AsyncFunction'),
  };
}

/** Each package names its modules. */
const definitions = readdirSync('node_modules')
  .map((name) => `node_modules/${name}`)
  .filter((path) => existsSync(`${path}/expo-module.config.json`))
  .flatMap((path) => {
    const { android } = JSON.parse(readFileSync(`${path}/expo-module.config.json`, 'utf8'));
    const classes: string[] = android?.modules ?? [];
    return classes.map((name) => `${path}/android/src/main/java/${name.replaceAll('.', '/')}.kt`);
  })
  .map(definitionIn);

/** The app's `expo`, with which Expo's packages reach the native side. */
export function makeExpo(engine: Engine) {
  const classes = expoClasses(engine);
  const { functions, values } = facilities(engine, classes);
  const modules = definitions.map((definition) => {
    const { name } = definition;
    const module = Object.assign(new classes.NativeModule(), values[name]);
    // what isn't played does nothing
    const playedBy = (called: string) => functions[name]?.[called] ?? (() => {});
    for (const called of definition.functions) module[called] = playedBy(called);
    for (const called of definition.asyncFunctions)
      module[called] = (...given: unknown[]) =>
        engine.later(() => Reflect.apply(playedBy(called), module, given));
    return [name, module];
  });
  return {
    ...classes,
    modules: Object.fromEntries(modules),
    uuidv4: randomUUID,
    getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
    installOnUIRuntime() {},
  };
}
