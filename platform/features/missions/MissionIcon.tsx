import { CdnImages } from '@/platform/ui/CdnImages';
import { Image } from '@/platform/ui/Image';
import { isClaimable, type Mission } from './mission';

/** The mission's own picture; a tick once its reward can be claimed. */
export function MissionIcon({ mission, size }: { mission: Mission; size: number }) {
  const uri = isClaimable(mission) ? CdnImages.successTick : mission.imgScr;
  return uri ? <Image aria-hidden source={{ uri }} style={{ height: size, width: size }} /> : null;
}
