import { readFileSync } from 'node:fs';
import { transformSync } from 'esbuild';
import type { Engine } from './Engine';

export interface SharedObject {
  emit(event: string, about?: object): void;
}

/** From which the native side makes its objects for the app. */
export interface ExpoClasses {
  SharedObject: new () => SharedObject;
  NativeModule: new () => SharedObject & Record<string, unknown>;
}

const source = readFileSync('node_modules/expo-modules-core/src/polyfill/CoreModule.ts', 'utf8');
const { code } = transformSync(source, { loader: 'ts', format: 'iife', globalName: 'classes' });

/** Expo's own, in the app's world. */
export const expoClasses = (engine: Engine): ExpoClasses =>
  engine.evaluate(`(() => { ${code} return classes; })()`);
