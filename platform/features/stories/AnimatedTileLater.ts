import { loadLater } from '@/platform/ui/loadLater';

/** Few players see one. */
export const AnimatedTile = loadLater(
  async () => (await import('./AnimatedTile')).AnimatedTile,
  () => null,
);
