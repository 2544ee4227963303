// What the Android app may do and see of the phone, as far as the settings in app.config.js cannot say it.
const { withAndroidManifest } = require('expo/config-plugins');

const action = (name) => ({ $: { 'android:name': `android.intent.action.${name}` } });

module.exports = (config) =>
  withAndroidManifest(config, (project) => {
    const { manifest } = project.modResults;
    const [application] = manifest.application;
    // The toolkit's manifest for debugging allows it again, for the local server.
    application.$['android:usesCleartextTraffic'] = 'false';
    // Since Android 11 other apps are hidden; these are the ones that take UPI payments.
    manifest.queries[0].intent.push({ action: [action('VIEW')], data: [{ $: { 'android:scheme': 'upi' } }] });
    return project;
  });
