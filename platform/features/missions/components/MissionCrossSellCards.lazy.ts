import { lazyComponent } from '@/platform/ui/lazyComponent';

/** `MissionCrossSellCards`, loaded on demand so that the lobby doesn't have to wait for it. Empty until then. */
export const MissionCrossSellCards = lazyComponent(
  async () => (await import('./MissionCrossSellCards')).MissionCrossSellCards,
  () => null,
);
