// Plain JavaScript, because app.config.js uses it too.
const isFreeEdition = String(process.env.EXPO_PUBLIC_APP_ENV).startsWith('FREE_');

/**
 * Whether this build is distributed through the Play Store and must follow its rules. By default, only the free edition
 * is; EXPO_PUBLIC_IS_PLAYSTORE_APP overrides that.
 */
exports.isFromStore = (process.env.EXPO_PUBLIC_IS_PLAYSTORE_APP || String(isFreeEdition)).toLowerCase() === 'true';
