import { isPaidPlaystoreFlavour } from '@/platform/core/utils/editions';

/** When and where a banner may be shown. Times are in milliseconds. */
interface BannerRules {
  showDate?: number;
  inactiveDate?: number;
  screens?: string[];
  platform?: string;
  showOnPlaystoreApp?: boolean;
}

interface BannerPlace {
  bannerData?: BannerRules;
  screen?: string;
  platformType?: string;
}

export function validateBanner({ bannerData = {}, screen, platformType }: BannerPlace): boolean {
  const { showDate, inactiveDate, screens, platform, showOnPlaystoreApp } = bannerData;
  if (isPaidPlaystoreFlavour() && !showOnPlaystoreApp) return false;
  const now = Date.now();
  const isActive = (!inactiveDate || inactiveDate > now) && (!showDate || showDate <= now);
  const isPlace = screen ? (screens?.includes(screen) ?? false) : !platform || platform === platformType;
  return isActive && isPlace;
}

/** Whether a banner opens the app's own information page, which needs all of these values. */
export const checkIfShouldNavigateToInAppInfoScreen = (
  openType?: string,
  browserUrl?: string,
  buttonText?: string,
  buttonDeeplink?: string,
): boolean => openType?.toLowerCase() === 'app' && Boolean(browserUrl && buttonText && buttonDeeplink);
