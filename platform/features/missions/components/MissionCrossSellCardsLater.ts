import { loadLater } from '@/platform/ui/loadLater';

/** For the lobby, which does not wait for it. */
export const MissionCrossSellCards = loadLater(
  async () => (await import('./MissionCrossSellCards')).MissionCrossSellCards,
  () => null,
);
