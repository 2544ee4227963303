// Adds settings to the Android app that app.config.js has no fields for.
const { AndroidConfig, withAndroidManifest, withAndroidStyles } = require('expo/config-plugins');

const action = (name) => ({ $: { 'android:name': `android.intent.action.${name}` } });

const withManifestSettings = (config) =>
  withAndroidManifest(config, (project) => {
    const { manifest } = project.modResults;
    const [application] = manifest.application;
    // Only https. Expo's debug builds allow http again, for the local server.
    application.$['android:usesCleartextTraffic'] = 'false';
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

module.exports = (config) => withThemeItems(withManifestSettings(config));
