// @ts-check
// Plain JavaScript: the tools that read it on Node.js 20 can't turn TypeScript 7 into it.
const { mkdirSync, writeFileSync } = require('node:fs');
const { join, relative, resolve } = require('node:path');
const { AndroidConfig, withAndroidManifest, withDangerousMod } = require('expo/config-plugins');

// Build settings, from the environment:
/** Address of the server, such as https://app.example.ir. Empty in the browser: the page's own. */
const server = process.env.APP_SERVER ?? '';
/** Address of the over-the-air updates. Empty: the app takes none. */
const updates = process.env.APP_UPDATES ?? '';
/** The file with the certificate by which phones know the company's own updates. */
const certificate = process.env.APP_UPDATES_CERTIFICATE ?? '';
/** Where maps get their pictures, such as https://tiles.example.ir/{z}/{x}/{y}.png. Empty: from the server. */
const tiles = process.env.APP_TILES ?? '';
/** Another folder of screens: the gallery of the UI kit. */
const routes = process.env.APP_ROUTES || './src/routes';

// An update is code: whoever could slip one in would run it on every phone.
if (updates && !(certificate && updates.startsWith('https://')))
  throw new Error(
    certificate
      ? 'Updates come only over https: APP_UPDATES must begin with https://'
      : 'APP_UPDATES needs APP_UPDATES_CERTIFICATE: see the build settings in README.md.',
  );

const signed = {
  codeSigningCertificate: relative(__dirname, resolve(__dirname, certificate)),
  codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
};

const deep = '#024044';

/** Fonts that come with the package, so that nothing waits for them when the app starts. */
const fonts = {
  'Vazirmatn-Regular': '@expo-google-fonts/vazirmatn/400Regular/Vazirmatn_400Regular.ttf',
  'Vazirmatn-Medium': '@expo-google-fonts/vazirmatn/500Medium/Vazirmatn_500Medium.ttf',
  'Vazirmatn-Bold': '@expo-google-fonts/vazirmatn/700Bold/Vazirmatn_700Bold.ttf',
  'material-community':
    '@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/MaterialCommunityIcons.ttf',
};

/** With them a home screen would count what is new on the app's icon. The app has no such count. */
const badgePermissions = [
  'android.permission.READ_APP_BADGE',
  'com.anddoes.launcher.permission.UPDATE_COUNT',
  'com.htc.launcher.permission.READ_SETTINGS',
  'com.htc.launcher.permission.UPDATE_SHORTCUT',
  'com.huawei.android.launcher.permission.CHANGE_BADGE',
  'com.huawei.android.launcher.permission.READ_SETTINGS',
  'com.huawei.android.launcher.permission.WRITE_SETTINGS',
  'com.majeur.launcher.permission.UPDATE_BADGE',
  'com.oppo.launcher.permission.READ_SETTINGS',
  'com.oppo.launcher.permission.WRITE_SETTINGS',
  'com.sec.android.provider.badge.permission.READ',
  'com.sec.android.provider.badge.permission.WRITE',
  'com.sonyericsson.home.permission.BROADCAST_BADGE',
  'com.sonymobile.home.permission.PROVIDER_INSERT_BADGE',
  'me.everything.badger.permission.BADGE_COUNT_READ',
  'me.everything.badger.permission.BADGE_COUNT_WRITE',
];

/** @type {import('expo/config').ExpoConfig} */
const config = {
  name: 'زلوان',
  slug: 'zelvan',
  scheme: 'zelvan',
  version: '1.0.0',
  // Raised with every change of native code, a new library's too: an update goes only to packages with the same one.
  runtimeVersion: '1.0.0',
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  icon: './assets/icon.png',
  primaryColor: '#008c94',
  platforms: ['android', 'web'],
  extra: { server, updates: updates !== '', tiles },
  // The app itself decides when it looks for an update.
  updates: { checkAutomatically: 'NEVER', ...(updates ? { url: updates, ...signed } : { enabled: false }) },
  android: {
    package: 'ir.zelvan.app',
    versionCode: 1,
    // Backups would carry customer lists off the phone.
    allowBackup: false,
    adaptiveIcon: {
      foregroundImage: './assets/adaptive-icon.png',
      monochromeImage: './assets/monochrome-icon.png',
      backgroundColor: deep,
    },
    permissions: ['ACCESS_FINE_LOCATION', 'ACCESS_COARSE_LOCATION', 'POST_NOTIFICATIONS'],
    blockedPermissions: [
      'android.permission.READ_EXTERNAL_STORAGE',
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.MODIFY_AUDIO_SETTINGS',
      ...badgePermissions,
    ],
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/logo.png' },
  plugins: [
    ['expo-router', { root: routes, sitemap: false }],
    ['expo-localization', { supportsRTL: true, forcesRTL: true }],
    ['expo-splash-screen', { image: './assets/splash.png', imageWidth: 160, backgroundColor: deep }],
    [
      'expo-font',
      {
        android: {
          fonts: Object.entries(fonts).map(([fontFamily, file]) => ({
            fontFamily,
            fontDefinitions: [{ path: `./node_modules/${file}`, weight: 400 }],
          })),
        },
      },
    ],
    ['expo-secure-store', { configureAndroidBackup: false }],
    [
      'expo-audio',
      {
        microphonePermission: 'زلوان گزارش ویزیت را با صدای شما ضبط می‌کند.',
        enableBackgroundPlayback: false,
      },
    ],
    [
      'expo-camera',
      {
        cameraPermission: 'با دوربین، عکس به گزارش‌ها پیوست می‌شود و چهره شما تأیید می‌شود.',
        microphonePermission: false,
        recordAudioAndroid: false,
        barcodeScannerEnabled: false,
      },
    ],
    [
      'expo-location',
      {
        locationWhenInUsePermission:
          'زلوان هنگام ثبت ویزیت، حضور شما را در محل مشتری با موقعیت گوشی نشان می‌دهد.',
      },
    ],
    ['expo-notifications', { icon: './assets/notification-icon.png', color: '#008c94' }],
    './plugins/withRightToLeft',
    './plugins/withRelease',
  ],
  experiments: { typedRoutes: true, reactCompiler: true },
};

/** Every folder of the app, none of which may leave the phone. */
const excluded = ['root', 'file', 'database', 'sharedpref', 'external']
  .map((domain) => `<exclude domain="${domain}" path="."/>`)
  .join('');

/** From Android 12 on, `allowBackup` doesn't keep the data from being moved to a new phone. */
const stayingOnThePhone = withDangerousMod(config, [
  'android',
  (project) => {
    const folder = join(project.modRequest.platformProjectRoot, 'app/src/main/res/xml');
    mkdirSync(folder, { recursive: true });
    writeFileSync(
      join(folder, 'data_extraction_rules.xml'),
      `<data-extraction-rules>
  <cloud-backup>${excluded}</cloud-backup>
  <device-transfer>${excluded}</device-transfer>
</data-extraction-rules>
`,
    );
    return project;
  },
]);

module.exports = withAndroidManifest(stayingOnThePhone, (project) => {
  const application = AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults);
  application.$['android:dataExtractionRules'] = '@xml/data_extraction_rules';
  // Older phones allow plain http unless the manifest says otherwise; a debug build still allows it.
  application.$['android:usesCleartextTraffic'] = 'false';

  // Before Android 10 no photo can be taken without it; later phones needn't be asked.
  const storage = project.modResults.manifest['uses-permission']?.find(
    ({ $ }) => $['android:name'] === 'android.permission.WRITE_EXTERNAL_STORAGE',
  );
  Object.assign(storage?.$ ?? {}, {
    'android:maxSdkVersion': '28',
    'tools:replace': 'android:maxSdkVersion',
  });
  return project;
});
