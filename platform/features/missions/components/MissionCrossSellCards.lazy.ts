import { lazyComponent } from '@/platform/ui/lazyComponent';

/** Loaded on demand, so that the lobby doesn't have to wait for it. */
export const MissionCrossSellCards = lazyComponent(
  async () => (await import('./MissionCrossSellCards')).MissionCrossSellCards,
  () => null,
);
