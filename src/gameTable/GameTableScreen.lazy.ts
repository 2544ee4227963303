import { lazyScreen } from '@/platform';

/** The screen of a match that the lobby has found, loaded on demand. */
export const GameTableScreen = lazyScreen(async () => (await import('./GameTableScreen')).default);
