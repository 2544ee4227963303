import { lazyScreen } from '@/platform';

/** The screen of a battle, loaded on demand. */
export const GameTableScreen = lazyScreen(async () => (await import('./GameTableScreen')).default);
