import type { ExpoConfig } from 'expo/config';

const config: ExpoConfig = {
  name: 'زلوان',
  slug: 'zelvan',
  scheme: 'zelvan',
  version: '1.0.0',
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  platforms: ['android', 'web'],
  android: { package: 'ir.zelvan.app', allowBackup: false },
  web: { bundler: 'metro', output: 'single' },
  plugins: [
    ['expo-router', { root: process.env.APP_ROUTES ?? './src/routes', sitemap: false }],
    'expo-secure-store',
    ['expo-localization', { supportsRTL: true, forcesRTL: true }],
  ],
  experiments: { typedRoutes: true, reactCompiler: true },
};

export default config;
