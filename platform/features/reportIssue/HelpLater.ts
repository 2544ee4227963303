import { loadLater } from '@/platform/ui/loadLater';

/** For screens that place the form themselves; elsewhere it opens as the dialog "HELP". */
export const Help = loadLater(
  async () => (await import('./Help')).Help,
  () => null,
);
