// Plain JavaScript, because app.config.js uses it too.
/**
 * The start of the app's version; the build's date follows. The app only offers or demands updates to a higher version.
 * So raise the second number for a second release on the same day, and never lower it again.
 */
exports.versionSeries = '1.0';
