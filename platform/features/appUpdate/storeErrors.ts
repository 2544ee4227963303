/** The Play Store's error codes for a failed update. */
const INSTALL_ERROR_CODE: Record<string, number> = {
  ERROR_API_NOT_AVAILABLE: -3,
  ERROR_APP_NOT_OWNED: -10,
  ERROR_INSTALL_NOT_ALLOWED: -6,
  ERROR_INSTALL_UNAVAILABLE: -5,
  ERROR_INTERNAL_ERROR: -100,
  ERROR_INVALID_REQUEST: -4,
  ERROR_PLAY_STORE_NOT_FOUND: -9,
  ERROR_UNKNOWN: -2,
};

/** Returns the name of a store error, or undefined for errors that are not reported. */
export const getError = (code: number): string | undefined =>
  Object.keys(INSTALL_ERROR_CODE).find((name) => INSTALL_ERROR_CODE[name] === code);
