import { lazyComponent } from '@/platform/ui/lazyComponent';

/** Loaded on demand, because not every edition shows it in the game. */
export const AdBanner = lazyComponent(
  async () => (await import('./AdBanner')).AdBanner,
  () => null,
);
