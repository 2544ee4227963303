import { loadLater } from '@/platform/ui/loadLater';

/** For the gallery alone, so the app itself is no larger for it. */
export const PlatformControls = loadLater(
  () => import('./PlatformControls').then((module) => module.PlatformControls),
  () => null,
);
