import { lazyScreen } from '@/platform';

/** The screen that searches for a battle's players, loaded on demand. */
export const MatchMaking = lazyScreen(async () => (await import('./MatchMaking')).default);
