import { lazyComponent } from '@/platform/ui/lazyComponent';

/** Loaded only by the gallery, a page for developers, so that players' browsers don't download it. */
export const PlatformControls = lazyComponent(
  () => import('./PlatformControls').then((module) => module.PlatformControls),
  () => null,
);
