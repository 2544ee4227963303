import { preloadAddCash, wait, whenInterruptible } from '@/platform';
import { IS_FREE_APP } from '@/src/core/environment';
import { MatchMaking } from '@/src/matchmaking/MatchMaking.lazy';
import { HOME_TABS } from './HOME_TABS';

/** The first responses and pictures need the network and the processor for themselves. */
const START_DELAY_MS = 3_000;
/** Leaves time to handle taps. */
const PAUSE_MS = 100;

/** What players open from Home, starting with a battle. */
const NEXT: ((() => Promise<unknown>) | undefined)[] = [
  () => import('../entry/entrySteps'),
  MatchMaking.preload,
  ...HOME_TABS.map(({ Screen }) => Screen.preload),
  IS_FREE_APP ? undefined : preloadAddCash,
];

/** Preloads what players open next, so that they see no empty page. What fails here is loaded when it is opened. */
export async function preloadScreens() {
  await wait(START_DELAY_MS);
  for (const load of NEXT) {
    await wait(PAUSE_MS);
    // Don't load anything during a match.
    await whenInterruptible();
    await load?.().catch(() => {});
  }
}
