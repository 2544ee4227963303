import { lazyComponent } from '@/platform/ui/lazyComponent';

/** Loaded only by the gallery, so that it doesn't add to the app's size. */
export const AddCashPieces = lazyComponent(
  () => import('./AddCashPieces').then((module) => module.AddCashPieces),
  () => null,
);
