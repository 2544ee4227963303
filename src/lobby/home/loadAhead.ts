import { preloadAddCash, wait, whenInterruptible } from '@/platform';
import { IS_FREE_APP } from '@/src/core/environment';
import { MatchMaking } from '@/src/matchmaking/MatchMakingLater';
import { HOME_TABS } from './HOME_TABS';

/** The first answers and pictures need the line and the processor for themselves. */
const FIRST_ANSWERS_MS = 3_000;
/** For a tap in the meantime. */
const PAUSE_MS = 100;

/** What is opened from Home, a battle first. */
const NEXT: ((() => Promise<unknown>) | undefined)[] = [
  () => import('../entry/entrySteps'),
  MatchMaking.preload,
  ...HOME_TABS.map(({ Screen }) => Screen.preload),
  IS_FREE_APP ? undefined : preloadAddCash,
];

/** So that what is opened first shows no empty page until its code is there. What fails here comes when it is opened. */
export async function loadAhead() {
  await wait(FIRST_ANSWERS_MS);
  for (const load of NEXT) {
    await wait(PAUSE_MS);
    // Nothing of it while a match is played.
    await whenInterruptible();
    await load?.().catch(() => {});
  }
}
