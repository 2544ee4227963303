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

/** Currently unused. Without a `screen`, the banner's `platform` must match instead. */
export function validateBanner({ bannerData = {}, screen, platformType }: BannerPlace): boolean {
  const { showDate, inactiveDate, screens, platform, showOnPlaystoreApp } = bannerData;
  if (isPaidPlaystoreFlavour() && !showOnPlaystoreApp) return false;
  const now = Date.now();
  const isActive = (!inactiveDate || inactiveDate > now) && (!showDate || showDate <= now);
  const isRightPlace = screen ? (screens?.includes(screen) ?? false) : !platform || platform === platformType;
  return isActive && isRightPlace;
}

/** Whether a banner opens a page inside the app (`InAppInfoScreen`), which needs all of these values. */
export const checkIfShouldNavigateToInAppInfoScreen = (
  openType?: string,
  browserUrl?: string,
  buttonText?: string,
  buttonDeeplink?: string,
): boolean => openType?.toLowerCase() === 'app' && Boolean(browserUrl && buttonText && buttonDeeplink);
