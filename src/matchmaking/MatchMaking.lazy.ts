import { lazyScreen } from '@/platform';

/** The search for a battle's players, loaded on demand. */
export const MatchMaking = lazyScreen(async () => (await import('./MatchMaking')).default);
