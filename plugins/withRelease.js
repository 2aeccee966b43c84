// @ts-check
const {
  AndroidConfig,
  CodeGenerator,
  withAppBuildGradle,
  withGradleProperties,
} = require('expo/config-plugins');

/** Reps download the package over weak lines. */
const properties = {
  // the processors of phones; for an emulator `expo run:android` names another one
  reactNativeArchitectures: 'armeabi-v7a,arm64-v8a',
  'expo.useLegacyPackaging': 'true', // native code is compressed
  'android.enableMinifyInReleaseBuilds': 'true',
  'android.enableShrinkResourcesInReleaseBuilds': 'true',
};

/** The passwords stay out of the generated project: they are read when it is built. */
const key = `        release {
            storeFile file(projectRoot).toPath().resolve(System.getenv('APP_KEYSTORE') ?: 'missing').toFile()
            storePassword System.getenv('APP_KEYSTORE_PASSWORD')
            keyAlias System.getenv('APP_KEY')
            keyPassword System.getenv('APP_KEYSTORE_PASSWORD')
        }`;

const check = `gradle.taskGraph.whenReady { graph ->
    if (!graph.hasTask("\${project.path}:preReleaseBuild")) return
    def missing = ['APP_SERVER', 'APP_KEYSTORE', 'APP_KEYSTORE_PASSWORD', 'APP_KEY'].findAll { !System.getenv(it) }
    if (missing) throw new GradleException("A release needs \${missing.join(', ')}: see the build settings in README.md.")
    if (!System.getenv('APP_SERVER').startsWith('https://'))
        throw new GradleException('A release speaks only https: APP_SERVER must begin with https://')
}`;

const SIGNED_WITH = /( release \{[^{}]*signingConfig signingConfigs\.)\w+/;

/** @type {(src: string, tag: string, newSrc: string, anchor: RegExp, offset: number) => string} */
const merge = (src, tag, newSrc, anchor, offset) =>
  CodeGenerator.mergeContents({ src, tag, newSrc, anchor, offset, comment: '//' }).contents;

/**
 * Makes releases small, and signs them with the company's own key: with the template's, which everybody has, anyone could
 * build an "update" that reads the app's data.
 * @type {import('expo/config-plugins').ConfigPlugin}
 */
module.exports = (config) => {
  const small = withGradleProperties(config, (project) => {
    for (const [name, value] of Object.entries(properties))
      AndroidConfig.BuildProperties.updateAndroidBuildProperty(project.modResults, name, value);
    return project;
  });
  return withAppBuildGradle(small, (project) => {
    const { contents } = project.modResults;
    if (!SIGNED_WITH.test(contents))
      throw new Error('The generated project signs its releases in a new way.');
    const withKey = merge(contents, 'release-key', key, /^ {4}signingConfigs \{/, 1);
    const checked = merge(withKey, 'release-check', check, /^dependencies \{/, 0);
    project.modResults.contents = checked.replace(SIGNED_WITH, '$1release');
    return project;
  });
};
