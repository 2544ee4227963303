import { SETTINGS_COMPONENETS } from './settings/SETTINGS_COMPONENETS';

/** The titles of the panels in the table's settings, and the labels of the rows that open them or switch something. */
export const SETTINGS_HEADER_TEXT: Readonly<Record<SETTINGS_COMPONENETS, string>> = {
  [SETTINGS_COMPONENETS.EMPTY]: '',
  [SETTINGS_COMPONENETS.SETTING_CONTAINER]: 'Settings',
  [SETTINGS_COMPONENETS.REPORT_ISSUE]: 'Report Issue',
  [SETTINGS_COMPONENETS.SECURITY]: 'Security',
  [SETTINGS_COMPONENETS.RNG_CERTIFICATE]: 'RNG Certificate',
  [SETTINGS_COMPONENETS.SOUND]: 'Sound',
  [SETTINGS_COMPONENETS.VIBRATE]: 'Vibrate',
};
