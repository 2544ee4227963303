import { normalize } from '@/platform/core/theme/normalize';
import { AdBanner } from '@/platform/features/stories/AdBanner';
import { upgradeConfig } from '@/platform/features/stories/upgradeConfig';
import { CdnImages } from '@/platform/ui/CdnImages';

/** In the free edition, advertises the cash edition if the settings say so. */
export const UpgradeAd = () =>
  upgradeConfig().showReferralAd ? (
    <AdBanner imageUrl={CdnImages.referralScreenAd} source="Referral" imageStyle={{ height: normalize(70) }} />
  ) : null;
