import { loadLater } from '@/platform/ui/loadLater';

/** For the gallery alone, so the app itself is no larger for it. */
export const AddCashPieces = loadLater(
  () => import('./AddCashPieces').then((module) => module.AddCashPieces),
  () => null,
);
