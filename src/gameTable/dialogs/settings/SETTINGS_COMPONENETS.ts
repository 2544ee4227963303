/** The panels and rows of the settings dialog. */
export enum SETTINGS_COMPONENETS {
  /** Currently unused. */
  EMPTY = 'EMPTY',
  SETTING_CONTAINER = 'SETTING_CONTAINER',
  REPORT_ISSUE = 'REPORT_ISSUE',
  SECURITY = 'SECURITY',
  RNG_CERTIFICATE = 'RNG_CERTIFICATE',
  SOUND = 'SOUND',
  VIBRATE = 'VIBRATE',
}
