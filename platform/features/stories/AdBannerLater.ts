import { loadLater } from '@/platform/ui/loadLater';

/** For the game's places, which not every edition shows. */
export const AdBanner = loadLater(
  async () => (await import('./AdBanner')).AdBanner,
  () => null,
);
