import { lazyComponent } from '@/platform/ui/lazyComponent';

/** Loaded on demand, because few players see it. */
export const AnimatedTile = lazyComponent(
  async () => (await import('./AnimatedTile')).AnimatedTile,
  () => null,
);
