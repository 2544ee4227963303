import { lazyScreen } from '@/platform';

/** The search for a battle's players. */
export const MatchMaking = lazyScreen(async () => (await import('./MatchMaking')).default);
