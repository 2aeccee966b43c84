import type { Script } from 'node:vm';
import type { Device } from './Device';
import { Engine } from './Engine';
import { makeExpo } from './expo';
import { Network } from './Network';
import { reactNativeModules } from './reactNative';
import { Views } from './Views';

/** One run of the app: its Android bundle with React Native's JavaScript, and the native side that is played to it. */
export class App extends Engine {
  readonly views = new Views(this);
  readonly network = new Network(this);

  constructor(device: Device, bundle: Script, link?: string) {
    super(device);
    this.give({
      nativeFabricUIManager: this.views.manager,
      __turboModuleProxy: reactNativeModules(this, this.views, this.network, link),
      nativeModuleProxy: {},
      expo: makeExpo(this),
    });
    this.start(bundle);
  }

  override kill() {
    super.kill();
    this.network.stop();
  }
}
