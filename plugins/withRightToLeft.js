// @ts-check
const { CodeGenerator, withMainApplication } = require('expo/config-plugins');

/**
 * Forces the direction before the first view reads it. `expo-localization` does so from a module, which is too late at
 * the first start after installation.
 * @type {import('expo/config-plugins').ConfigPlugin}
 */
module.exports = (config) =>
  withMainApplication(config, (project) => {
    project.modResults.contents = CodeGenerator.mergeContents({
      tag: 'right-to-left',
      src: project.modResults.contents,
      newSrc: '    com.facebook.react.modules.i18nmanager.I18nUtil.instance.forceRTL(this, true)',
      anchor: / super\.onCreate\(\)/,
      offset: 1,
      comment: '//',
    }).contents;
    return project;
  });
