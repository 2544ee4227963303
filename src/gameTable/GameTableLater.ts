import { lazyScreen } from '@/platform';

/** The match that the lobby has found. */
export const GameTableScreen = lazyScreen(async () => (await import('./GameTableScreen')).default);
