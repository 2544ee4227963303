import { lazyComponent } from '@/platform/ui/lazyComponent';

/** Loaded on demand, because only the free edition shows it. Nothing is shown meanwhile. */
export const AdBanner = lazyComponent(
  async () => (await import('./AdBanner')).AdBanner,
  () => null,
);
