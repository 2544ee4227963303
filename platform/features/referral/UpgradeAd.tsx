import { normalize } from '@/platform/core/theme/normalize';
import { CdnImages } from '@/platform/ui/CdnImages';
import { AdBanner } from '../stories/AdBanner';
import { upgradeConfig } from '../stories/upgradeConfig';

/** The free edition offers the other one here, when the settings say so. */
export const UpgradeAd = () =>
  upgradeConfig().showReferralAd ? (
    <AdBanner imageUrl={CdnImages.referralScreenAd} source="Referral" imageStyle={{ height: normalize(70) }} />
  ) : null;
