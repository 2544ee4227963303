// Adds settings to the Android app that app.config.js has no fields for.
const fs = require('node:fs');
const path = require('node:path');
const {
  AndroidConfig,
  withAndroidManifest,
  withAndroidStyles,
  withDangerousMod,
  withStringsXml,
} = require('expo/config-plugins');

const action = (name) => ({ $: { 'android:name': `android.intent.action.${name}` } });

const EXTRACTION_RULES = 'data_extraction_rules';
/** Android's names for the places in which an app stores data. Excluding "root" doesn't exclude the others. */
const STORAGE_DOMAINS = [
  'root',
  'file',
  'database',
  'sharedpref',
  'external',
  'device_root',
  'device_file',
  'device_database',
  'device_sharedpref',
];

/**
 * Since Android 12, `allowBackup: false` no longer keeps Android from copying the app's data to a new phone, where the
 * app could open signed in. These rules exclude all data.
 */
const withExtractionRules = (config) =>
  withDangerousMod(config, [
    'android',
    (project) => {
      const folder = path.join(project.modRequest.platformProjectRoot, 'app/src/main/res/xml');
      const exclusions = STORAGE_DOMAINS.map((domain) => `<exclude domain="${domain}" path="."/>`).join('');
      const sections = ['cloud-backup', 'device-transfer'].map((name) => `<${name}>${exclusions}</${name}>`).join('');
      fs.mkdirSync(folder, { recursive: true });
      fs.writeFileSync(
        path.join(folder, `${EXTRACTION_RULES}.xml`),
        `<?xml version="1.0" encoding="utf-8"?>\n<data-extraction-rules>${sections}</data-extraction-rules>\n`,
      );
      return project;
    },
  ]);

const withManifestSettings = (config) =>
  withAndroidManifest(config, (project) => {
    const { manifest } = project.modResults;
    const [application] = manifest.application;
    // Only https. Expo's debug builds allow http again, for the local server.
    application.$['android:usesCleartextTraffic'] = 'false';
    application.$['android:dataExtractionRules'] = `@xml/${EXTRACTION_RULES}`;
    // Otherwise Android 10, unlike all other versions, denies access to the phone's downloads folder.
    application.$['android:requestLegacyExternalStorage'] = 'true';
    // Otherwise a phone set to Urdu might mirror the board, but not the pawns on it.
    application.$['android:supportsRtl'] = 'false';
    // Since Android 11, an app only sees the other apps that it lists: apps for UPI payments, and our own cash edition.
    const [queries] = manifest.queries;
    queries.intent.push({ action: [action('VIEW')], data: [{ $: { 'android:scheme': 'upi' } }] });
    queries.package = [{ $: { 'android:name': 'com.vevo.quorvane' } }];

    // Keeps the window tall: on a tablet or in split screen, the die below the board would be cut off.
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults);
    activity.$['android:minAspectRatio'] = '1.64';
    activity.$['android:resizeableActivity'] = 'false';
    // Since Android 16, large screens ignore these two settings unless the app is a game. The drawback: since Android
    // 15, games are limited to 60 frames per second.
    application.$['android:appCategory'] = 'game';
    // When the player changes one of these phone settings, Android would otherwise recreate the app's window. After
    // that, the gallery and the camera would no longer open.
    activity.$['android:configChanges'] += '|fontScale|fontWeightAdjustment|locale|layoutDirection|colorMode';
    return project;
  });

const THEME_ITEMS = [
  // Since Android 15, texts need more width than measured, and Hindi words disappear. Restores the earlier layout.
  { name: 'android:useBoundsForWidth', value: 'false', targetApi: '35' },
  // In dark mode, Xiaomi phones would otherwise invert the app's colours.
  { name: 'android:forceDarkAllowed', value: 'false', targetApi: '29' },
  // The cursor in text fields. In dark mode, the default colour is hardly visible on white.
  { name: 'colorAccent', value: '#8B5CF6' },
];

const withThemeItems = (config) =>
  withAndroidStyles(config, (project) => {
    const parent = AndroidConfig.Styles.getAppThemeGroup();
    for (const item of THEME_ITEMS) {
      project.modResults = AndroidConfig.Styles.assignStylesValue(project.modResults, { ...item, parent, add: true });
    }
    return project;
  });

const withLabel = (config, label) =>
  withStringsXml(config, (project) => {
    const item = AndroidConfig.Resources.buildResourceItem({ name: 'app_name', value: label });
    project.modResults = AndroidConfig.Strings.setStringItem([item], project.modResults);
    return project;
  });

/** `label` replaces the app's name on the phone. */
module.exports = (config, { label } = {}) => {
  const withSettings = withThemeItems(withExtractionRules(withManifestSettings(config)));
  return label ? withLabel(withSettings, label) : withSettings;
};
