import { lazyComponent } from '@/platform/ui/lazyComponent';

/** Loaded only by the gallery, a page for developers, so that it does not add to the size of the app itself. */
export const AddCashExamples = lazyComponent(
  () => import('./AddCashExamples').then((module) => module.AddCashExamples),
  () => null,
);
