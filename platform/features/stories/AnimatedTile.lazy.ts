import { lazyComponent } from '@/platform/ui/lazyComponent';

/** Loaded after the lobby, because few players see it. Nothing is shown meanwhile. */
export const AnimatedTile = lazyComponent(
  async () => (await import('./AnimatedTile')).AnimatedTile,
  () => null,
);
