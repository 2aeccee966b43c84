import { readFileSync } from 'node:fs';
import type { Engine } from './Engine';
import type { Network } from './Network';
import { screen, type Views } from './Views';

type Functions = Record<string, unknown>;

/** As React Native's own C++ has them. */
function featureFlags(): Functions {
  const folder = 'node_modules/react-native/ReactCommon/react/featureflags';
  const source = readFileSync(`${folder}/ReactNativeFeatureFlagsDefaults.h`, 'utf8');
  const flags = source.matchAll(/(\w+)\(\) override \{\s*return ([\w.]+);/g);
  return Object.fromEntries([...flags].map(([, name, value = '']) => [name, () => JSON.parse(value)]));
}

type Callback = (about: object) => void;

const constants = (all: object) => ({ getConstants: () => all });

const { width, height } = screen;
const metrics = { width: width * 2, height: height * 2, scale: 2, fontScale: 1, densityDpi: 320 };

/**
 * The native modules of React Native and of its libraries, as far as the app uses them. One that isn't named here
 * doesn't exist; a function that isn't named does nothing.
 */
export function reactNativeModules(engine: Engine, views: Views, network: Network, link?: string) {
  const played: Record<string, Functions> = {
    NativeReactNativeFeatureFlagsCxx: featureFlags(),
    NativeMicrotasksCxx: { queueMicrotask },
    NativeIdleCallbacksCxx: {
      requestIdleCallback: (work: (deadline: object) => void) =>
        engine.soon(() => work({ didTimeout: false, timeRemaining: () => 50 })),
    },
    NativeDOMCxx: views.dom,

    PlatformConstants: constants({ Version: 33 }),
    SourceCode: constants({ scriptURL: '' }),
    DeviceInfo: constants({
      Dimensions: { windowPhysicalPixels: metrics, screenPhysicalPixels: metrics },
      isEdgeToEdge: true,
    }),
    I18nManager: constants({ isRTL: true, doLeftAndRightSwapInRTL: true, localeIdentifier: 'fa_IR' }),
    StatusBarManager: constants({ HEIGHT: 24 }),
    Appearance: { getColorScheme: () => 'light' },
    AccessibilityInfo: {},
    ImageLoader: {},
    SoundManager: {},
    AppState: constants({ initialAppState: 'active' }),
    DeviceEventManager: { invokeDefaultBackPressHandler: () => engine.putAway() },
    IntentAndroid: {
      getInitialURL: async () => link ?? null,
      openURL: async () => {},
      openSettings: async () => {},
      sendIntent: async () => {},
    },
    Networking: network.networking,
    BlobModule: network.blobs,
    FileReaderModule: network.fileReader,
    ShareModule: { share: async () => ({ action: 'sharedAction' }) },
    NativeAnimatedModule: {
      // over at once
      startAnimatingNode: (_: number, __: number, { toValue }: { toValue?: number }, ended: Callback) =>
        engine.soon(() => ended({ finished: true, value: toValue })),
    },

    RNSModule: {},
    RNCSafeAreaContext: constants({ initialWindowMetrics: null }),
    RNCWebViewModule: {},
    RNSVGRenderableModule: {},
    RNSVGSvgViewModule: {},
  };
  const modules = new Map(
    Object.entries(played).map(([name, functions]) => [
      name,
      new Proxy(functions, { get: (_, called: string) => functions[called] ?? (() => {}) }),
    ]),
  );
  return (name: string) => modules.get(name) ?? null;
}
