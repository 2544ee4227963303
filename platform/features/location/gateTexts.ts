import { isIos } from '@/platform/core/utils/editions';
import { getBrandName } from '@/platform/core/utils/texts';
import { languagesJson, textsOf } from '@/platform/i18n/languagesJson';
import type { GateSheet } from './gateFlow';

export const text = textsOf('appPermission');

/** Where to turn on location services on an iPhone. Apps can't open that page of the settings. */
const IPHONE_SETTING_PATH = 'Settings > Privacy & Security > Location Services';

interface SheetTexts {
  title: string;
  description?: string;
  buttonLabel?: string;
}

/** The texts of each sheet. They are functions, so that a sheet always uses the current language. */
export const modalPermissionStates: Record<GateSheet, () => SheetTexts> = {
  permissionUnavailable: () => ({
    title: text('locationPermissionTitle'),
    description: text('gpsPermissionResolution'),
    buttonLabel: text('allowPermissionText'),
  }),
  permissionDeniedPermanently: () => ({
    title: getBrandName(text('openSettingsTitle')),
    buttonLabel: text('openSettingsText'),
  }),
  coarseError: () => ({
    title: text('coarseTitle'),
    description: text('coarseDesc'),
    buttonLabel: text('coarseBtn'),
  }),
  gpsOff: () => ({
    title: text('locationPermissionTitle'),
    description: [text('gpsPermissionResolution'), ...(isIos() ? [IPHONE_SETTING_PATH] : [])].join('\n\n'),
    buttonLabel: text('turnOnGPSText'),
  }),
  processing: () => ({
    title: text('processing'),
    description: text('gpsPermissionResolution'),
    buttonLabel: text('processingBtnText'),
  }),
  locationError: () => ({
    title: text('wentWrong'),
    buttonLabel: languagesJson.getValue('contestList', 'retryButtonLabel'),
  }),
  errorState: () => ({ title: text('restrictedTitle1') }),
  errorCountry: () => ({ title: text('outIndia') }),
};
